/*
 * Checks the rules behind the bonded pages, mostly with tables of inputs and expected results:
 * menu entries by role, visit states and the department id of a staff form. The last two tests run
 * composables without a component. A `ref` or a `reactive` object plays the parent there, and
 * `nextTick` lets the watchers run before the result is read.
 */
import { expect, test } from 'vitest'
import { nextTick, reactive, ref } from 'vue'
import { entriesFor } from './portalMenu'
import { useSelectInput, type SelectValue } from './select-input/useSelectInput'
import { blankStaff, changedStaff } from './staff'
import { useHost } from './useHost'
import { canCancel, stateForVisitor } from './visit'

const codes = ['invitation_index', 'registered-record_examine', 'staff', 'waste_apply', 'waste_collect', 'waste_manage']

// The expected codes keep the order of `codes`, as the entries are filtered and not sorted.
// Without a role no rule is found, so nothing is shown.
test.each([
  ['0', ['invitation_index', 'waste_apply']],
  ['1', ['invitation_index', 'staff', 'waste_apply', 'waste_collect']],
  ['2', ['invitation_index', 'registered-record_examine', 'staff', 'waste_manage']],
  [undefined, []],
])('a user with the role %s sees the menu entries %j on the home page of the bonded zone', (role, shown) => {
  const nodes = codes.map(menuCode => ({ menuCode }))
  expect(entriesFor(nodes, role).map(({ menuCode }) => menuCode)).toEqual(shown)
})

test.each([
  ['1', '1', null, '未到访', true],
  ['2', '1', '2026-05-04 23:59:59', '未到访', true],
  ['2', '1', '2026-05-04 11:59:59', '未到访', false],
  ['2', '2', null, '已到访', false],
  ['2', '4', null, '已过期', false],
  ['3', '1', null, '已拒绝', false],
  ['3', '4', null, '已拒绝', false],
  ['4', '1', null, '已撤销', false],
])(
  'with `checkStatus` %s, `visitStatus` %s and the end %s, a visit shows as %s; can be cancelled: %s',
  (checkStatus, visitStatus, endTime, label, can) => {
    const visit = { checkStatus, visitStatus, endTime }
    // The clock stands at noon on 4 May 2026, since months count from 0. An end at 23:59:59 is
    // still ahead, one at 11:59:59 is past.
    expect([stateForVisitor(visit).label, canCancel(visit, new Date(2026, 4, 4, 12))]).toEqual([label, can])
  },
)

// "own" equals the record's previous id and is kept although the list lacks it. "12" matches
// `sysId` 12 once that is turned into text. 质检组 matches neither, so the id is sent empty.
test.each([
  ['its own, missing from the list', 'own', 'own'],
  ['a listed one', '12', '12'],
  ['a typed one', '质检组', ''],
])('the department of a staff record is saved by its id: %s (%j) is saved as %j', (_, deptId, sent) => {
  const departments = [{ sysId: 12, name: '仓储部' }]
  expect(changedStaff({ ...blankStaff(), deptId }, { deptId: 'own' }, departments).deptId).toBe(sent)
})

test('a host typed before the first park is known stays, and is cleared when another park is chosen', async () => {
  const park = ref('')
  const { host } = useHost(() => park.value)
  host.hostName = '王磊'
  // The step from "" to A1 keeps the name, because no park was set before; the step from A1 to A2
  // clears it.
  for (const [code, name] of [
    ['A1', '王磊'],
    ['A2', ''],
  ]) {
    park.value = code
    await nextTick()
    expect(host.hostName).toBe(name)
  }
})

test('text typed in the select input gives the value of the option with that name, or else is the value itself', async () => {
  // The values are the indexes, so AB has the value 0, which must count as set although it is
  // falsy.
  const localdata = ['AB', 'AC', 'DE'].map((text, value) => ({ text, value }))
  const parent = reactive<{ localdata: typeof localdata; value: SelectValue }>({ localdata, value: 0 })
  const box = useSelectInput(parent, value => (parent.value = value))
  const state = () => [parent.value, box.current.value, box.shown.value.map(({ text }) => text).join()]
  expect(state()).toEqual([0, 'AB', 'AB,AC,DE'])

  box.toggle()
  box.type('A')
  expect(state()).toEqual(['A', 'A', 'AB,AC'])
  box.type('AC')
  expect(state()).toEqual([1, 'AC', 'AC'])
  // ACX matches no option and leaves only itself in the list. The shorter text must then find AB
  // and AC again.
  box.type('ACX')
  box.type('A')
  expect(state()).toEqual(['A', 'A', 'AB,AC'])
  // The spaces are trimmed for the match, but stay in the box.
  box.type(' DE ')
  expect(state()).toEqual([2, ' DE ', 'DE'])
  box.toggle()
  box.toggle()
  // Only the latest unlisted text is kept as an extra option: AX takes the place of ACX, which the
  // two toggles have appended to the list.
  box.type('AX')
  box.toggle()
  expect(state()).toEqual(['AX', 'AX', 'AB,AC,DE,AX'])
  box.type('')
  box.toggle()
  expect(state().slice(0, 2)).toEqual(['', ''])

  box.pick(box.shown.value[0])
  box.clearBox()
  // The watcher on `value` runs only now, after both the pick and the clearing. It must not put
  // the name AB back into the box.
  await nextTick()
  expect(state().slice(0, 2)).toEqual(['', ''])
})
