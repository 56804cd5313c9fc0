import { expect, test } from 'vitest'
import type { ItemInfo } from '@/api/settleInApplyApi'
import { blankDraft, refreshData } from './draft'

const member = {
  userName: '林可',
  birthday: '',
  idCard: '',
  education: '',
  post: '',
  regionType: 0,
  regionTypeName: '其他',
}
const stored = (fields: Partial<ItemInfo>): ItemInfo => ({
  id: 'A',
  enterpriseId: 'E',
  enterpriseName: null,
  auditStatus: 3,
  auditNote: null,
  createTime: null,
  isFinish: 1,
  ...fields,
})

test('choosing another incubator keeps what was typed, and drops what was loaded for the former incubator', () => {
  const first = refreshData(blankDraft(), {
    itemInfo: stored({ itemName: '星图', companyProfile: '调度空调', regCapital: 200, url: '[{"url":"plan.png"}]' }),
    itemUserInfo: [{ ...member, id: 'M', itemId: 'A' }],
  })
  Object.assign(first.baseInfo, { wxNum: 'lin', contactUserName: '林可' })
  first.memberList = [...first.memberList, member]

  const typed = { ...blankDraft().baseInfo, wxNum: 'lin', contactUserName: '林可' }
  const second = refreshData(first, null)
  expect(second).toMatchObject({ baseInfo: typed, memberList: [member], shareholderList: [] })
  expect(second.baseInfo).toEqual(typed)

  const third = refreshData(second, { itemInfo: stored({ id: 'B', itemName: '轻舟', contactUserName: null }) })
  expect(third.baseInfo).toMatchObject({
    id: 'B',
    itemName: '轻舟',
    wxNum: 'lin',
    contactUserName: null,
    auditStatus: 3,
  })
})
