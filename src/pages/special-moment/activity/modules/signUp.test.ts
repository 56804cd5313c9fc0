/*
 * Checks the text and state of the sign-up button and the reading of an activity's notices.
 */
import { expect, test } from 'vitest'
import { readNotices, signUpButton } from './signUp'

// In the first row both statuses have a label, and that of the activity wins. In the last,
// `isFree` is null, which is not 0, so no fee is shown.
test.each([
  [2, 2, 0, '截止报名', true],
  [4, 1, 1, '活动进行中', true],
  [1, 3, 0, '待付款', true],
  [1, 4, 1, '已满员', true],
  [1, 1, 0, '支付￥39.90立即报名', false],
  [null, null, null, '立即报名', false],
])(
  'with activity status %s, sign-up status %s and `isFree` %s, the button reads "%s"',
  (activityStatus, applyStatus, isFree, buttonText, buttonDisabled) => {
    expect(signUpButton({ activityStatus, applyStatus, isFree, applyMoney: '39.90' })).toEqual({
      buttonText,
      buttonDisabled,
    })
  },
)

// Covers no text, broken JSON, JSON that is no list, and a list whose only entry is dropped.
test.each([null, '[{"title":', '{}', '[null]'])('the text %s holds no notices', text => {
  expect(readNotices(text)).toEqual([])
})

test('a fee that was paid, but is not confirmed by the park yet, is not asked for again', () => {
  const texts = [2, 3].map(
    applyStatus => signUpButton({ activityStatus: 1, applyStatus, isFree: 0, applyMoney: '39.90' }, true).buttonText,
  )
  expect(texts).toEqual(['已报名', '支付确认中'])
})
