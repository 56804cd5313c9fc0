/*
 * Plays through refusing and approving on a small page whose parts share one `useDecision` object,
 * `to`. That object carries the typed opinion from the field or the reason sheet to `send`, so the
 * recorded calls show both what was sent and how often.
 */
import { enableAutoUnmount, flushPromises } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { h } from 'vue'
import { pressBack } from '@/platform'
import { inPage } from '../../../test/inPage'
import SubmitForm from '../submit-form/SubmitForm.vue'
import DecisionBar from './DecisionBar.vue'
import OpinionField from './OpinionField.vue'
import { useDecision } from './useDecision'

enableAutoUnmount(afterEach)

test('no decision is sent without the required opinion, and only the first of two taps counts', async () => {
  // This promise never settles, so the first submission is still running when the second tap
  // comes.
  const send = vi.fn(() => new Promise(() => {}))
  const { view, tap } = await inPage(() => {
    const to = useDecision(send)
    return () =>
      h(SubmitForm, { to }, () => [h(OpinionField, { to, requiredText: '请写意见' }), h(DecisionBar, { to })])
  })
  await tap('通过')
  await tap('拒绝')
  expect(view.text()).toContain('请写意见')
  await view.find('textarea').setValue('可以')
  await tap('通过')
  await tap('拒绝')
  expect(send.mock.calls).toEqual([[{ isApproved: true, opinion: '可以' }]])
  expect(view.findAll('.van-button').map(button => button.text())).toEqual(['拒绝', '正在提交'])
})

test('a typed reason for a refusal stays if sending fails, but is gone once its sheet has closed', async () => {
  // The first call alone fails; later calls return undefined, which counts as success.
  const send = vi.fn().mockRejectedValueOnce({ code: 300 })
  const { view, tap } = await inPage(() => {
    const to = useDecision(send)
    return () => h(DecisionBar, { to, asksReason: { confirmText: '确定' } })
  })
  await tap('拒绝')
  const box = view.find('textarea')
  await box.setValue('超时')
  await tap('确定')
  expect([box.isVisible(), box.element.value]).toEqual([true, '超时'])
  // Going back closes the sheet but does not leave the page.
  expect(pressBack('key')).toBe('stayed')
  await flushPromises()
  await tap('通过')
  await tap('拒绝')
  // The reason typed before must not slip into this refusal, which is sent with an empty one.
  await tap('确定')
  expect(box.isVisible()).toBe(false)
  expect(send.mock.calls.flat()).toEqual([
    { isApproved: false, opinion: '超时' },
    { isApproved: true, opinion: '' },
    { isApproved: false, opinion: '' },
  ])
})
