import { afterEach, expect, test, vi } from 'vitest'
import { approvalText, canCancel, canExtend, offersReturn, phoneFilter } from './officialCar'

afterEach(() => vi.useRealTimers())

const [over, justNow] = ['2030-05-06 17:59:59', '2030-05-06 18:00:00']

test.each([
  [1, justNow, 0, '申请中', 'cancel'],
  [1, over, 0, '用车时间已过', 'cancel'],
  [2, justNow, 0, '审核通过', 'cancel extend return'],
  [2, justNow, 1, '审核通过', 'cancel return'],
  [2, over, 0, '审核通过', 'cancel'],
  [2, null, 0, '审核通过', 'cancel'],
  [2, over, 1, '审核通过', 'cancel return'],
  [4, justNow, 1, '还车中', ''],
  [9, justNow, 1, '', ''],
])(
  'an application with `applyStatus` %s, `preReturnTime` %s and `isContinuation` %s reads "%s" and offers "%s"',
  (applyStatus, preReturnTime, isContinuation, text, offers) => {
    vi.useFakeTimers({ now: new Date(2030, 4, 6, 18) })
    const row = { applyStatus, preReturnTime, isContinuation }
    const offered = [canCancel(row) && 'cancel', canExtend(row) && 'extend', offersReturn(row) && 'return']
    expect([approvalText(row), offered.filter(Boolean).join(' ')]).toEqual([text, offers])
  },
)

test.each([
  [0, 'own'],
  [1, ''],
])('with `isAuthority` %i, lists are filtered by the phone number "%s" (empty: not filtered)', (isAuthority, phone) => {
  expect(phoneFilter({ currentEnterpriseInfo: { isAuthority }, userInfo: { phone: 'own' } })).toBe(phone)
})
