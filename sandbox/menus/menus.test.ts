// @vitest-environment node
import { expect, test } from 'vitest'
import type { MenuNode } from '@/api/types'
import { areaIds, enterprises, menuEntry, people, requireRole } from '../kit'
import { menusOf } from '../kit/menu'
import { areas, persons } from '../kit/session'
import './index'

const caller = ({ id }: { id: string }, areaId = areaIds.yungu) => ({ me: persons.get(id), area: areas.get(areaId) })
/**
 * Flattens the tree with each parent before its children; `null` counts as no nodes.
 */
const texts = (nodes: MenuNode[] | null): string[] =>
  (nodes ?? []).flatMap(node => [node.text, ...texts(node.children)])

test('users see only the menu entries that their roles allow', () => {
  // The link itself names no role. That only managers see it below must therefore come from its
  // target, `enterprise-manage`.
  menuEntry({ parent: 'grid', text: '管理捷径', referenceType: 1, referenceCode: 'enterprise-manage' })
  const offices = ['管理审批', '管理捷径', '公车审核', '会议室审核']
  const seenBy = (person: { id: string }, areaId?: string) => {
    const seen = texts(menusOf('2.0', caller(person, areaId)))
    // Filtering `offices` keeps its order, so the expectations do not depend on the order in the
    // menu.
    return offices.filter(text => seen.includes(text))
  }
  expect(seenBy(people.lin)).toEqual(offices)
  // In the other area only the role for meeting rooms remains, and it alone keeps the heading 管理审批
  // visible.
  expect(seenBy(people.lin, areaIds.hupan)).toEqual(['管理审批', '会议室审核'])
  expect(seenBy(people.jiang)).toEqual(['管理审批', '管理捷径'])
  expect(seenBy(people.chen)).toEqual([])
})

test('a role in one enterprise gives no right in another', () => {
  const lin = caller(people.lin)
  expect(() => requireRole(lin, 'approver', enterprises.yungu.id)).not.toThrow()
  expect(() => requireRole(lin, 'approver', enterprises.qinghe.id)).toThrow('暂无权限')
  // An empty id is refused like a foreign one; it does not mean "any enterprise".
  expect(() => requireRole(lin, 'approver', '')).toThrow('暂无权限')
  expect(texts(menusOf('enterprise', lin, enterprises.yungu.id))).toContain('企业账单')
  expect(texts(menusOf('enterprise', lin, enterprises.qinghe.id))).not.toContain('企业账单')
})

// Each mistake is spread over an otherwise valid entry. The last one sits in a child, so the check
// has to go below the top level.
test.each([
  [{ parent: 'service-lfie' }, 'no parent'],
  [{ icon: 'cofee' }, 'no icon'],
  [{ children: [{ text: '账单', pagePath: '/pages/enterprise/bill?type=1' }] }, 'no page'],
])('a misspelt entry is refused: %j', (mistake, message) => {
  expect(() => menuEntry({ parent: 'service-life', text: '咖啡', ...mistake })).toThrow(message)
})
