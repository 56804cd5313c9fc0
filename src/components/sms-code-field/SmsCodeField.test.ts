/*
 * Plays the captcha backend with a stubbed `fetch` and follows the field through a refusal, an
 * accepted request and the countdown. Fake timers let the minute pass at once.
 */
import { enableAutoUnmount, flushPromises } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { h, reactive } from 'vue'
import { modal } from '@/common/modal'
import { inPage } from '../../../test/inPage'
import { connectRequests } from '../../../test/requests'
import SmsCodeField from './SmsCodeField.vue'

enableAutoUnmount(afterEach)
beforeEach(() => void vi.useFakeTimers())

test.each(['login', 'register'] as const)('%s: a new captcha loads after each refusal and each SMS', async use => {
  let pictures = 0
  vi.stubGlobal('fetch', async (address: string) => {
    const { pathname, searchParams } = new URL(address)
    if (pathname.endsWith('/captcha'))
      return new Response(`${++pictures}`, { headers: { 'content-type': 'image/png' } })
    // Only the number of the newest picture is accepted, as in `0002` for the second. A refusal
    // also has code 200 and differs only in its `data`.
    return Response.json({ code: 200, data: searchParams.get('captcha') === `000${pictures}` ? 1 : 0 })
  })
  const form = reactive({ captcha: '' })
  const { view } = await inPage(() => {
    connectRequests()
    const take = (text: string) => (form.captcha = text)
    return () => h(SmsCodeField, { for: use, phone: '13800138001', captcha: form.captcha, 'onUpdate:captcha': take })
  })
  async function ask(digits: string) {
    form.captcha = digits
    await flushPromises()
    await view.get('.send').trigger('click')
    await flushPromises()
    // Answers the dialog that reports the outcome.
    modal.answer('confirm')
  }
  const shown = () => [pictures, form.captcha, view.get('.send').text()]

  // Mounting loaded picture 1; the refusal loads picture 2, empties the text and leaves the button
  // ready.
  await ask('9999')
  expect(shown()).toEqual([2, '', '获取验证码'])
  await ask('0002')
  await vi.advanceTimersByTimeAsync(58_000)
  // With 2 of 60 seconds left, the used picture and its text are still there.
  expect(shown()).toEqual([2, '0002', expect.stringMatching(/^2s/i)])
  await vi.advanceTimersByTimeAsync(2000)
  // The end of the countdown brings the third picture. Only the label differs between the two
  // uses.
  expect(shown()).toEqual([3, '', use === 'login' ? '重新获取' : '获取验证码'])
})
