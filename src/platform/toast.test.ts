/*
 * Checks the notices by the text visible in the document, on fake timers that move `Date.now` as
 * well. The toast module keeps its state from test to test, so the pending timers run out after
 * each one and close the notice still open. The short texts used here get the minimum time of 2000
 * ms.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { hideLoading, showLoading, toast } from './toast'

vi.useFakeTimers()
afterEach(() => vi.runAllTimersAsync())

const shown = () => {
  const notice = document.querySelector<HTMLElement>('.van-toast')
  return notice && notice.style.display !== 'none' ? notice.textContent : ''
}

test('a notice shown again with the same text stays for its full time', async () => {
  toast('验证码有误')
  await vi.advanceTimersByTimeAsync(1500)
  toast('验证码有误')
  // The second call came at 1500 ms and started the 2000 ms anew, so the notice is open at 3000
  // and gone at 4000.
  await vi.advanceTimersByTimeAsync(1500)
  expect(shown()).toBe('验证码有误')
  await vi.advanceTimersByTimeAsync(1000)
  expect(shown()).toBe('')
})

test('a notice with `waits` lets the shown notice have its full time, unless the user has tapped in the meantime', async () => {
  toast('签到成功')
  toast('页面不存在', { waits: true })
  await vi.advanceTimersByTimeAsync(1900)
  expect(shown()).toBe('签到成功')
  // Now at 2100 ms: the waiting notice took over at 2000.
  await vi.advanceTimersByTimeAsync(200)
  expect(shown()).toBe('页面不存在')
  dispatchEvent(new Event('pointerdown'))
  toast('页面加载失败', { waits: true })
  await vi.advanceTimersByTimeAsync(0)
  expect(shown()).toBe('页面加载失败')
})

test('two requests that fail with the same text bring one notice', async () => {
  for (const _ of [1, 2]) toast('网络连接不可用', { waits: true })
  // A second notice that had waited would have opened at 2000 ms and still be visible now.
  await vi.advanceTimersByTimeAsync(2100)
  expect(shown()).toBe('')
})

test('a loader outlasts the notice before it, and hideLoading leaves a later notice open', async () => {
  toast('已保存')
  showLoading('正在登录...')
  await vi.advanceTimersByTimeAsync(5000)
  expect(shown()).toBe('正在登录...')
  toast('手机号或密码错误')
  // `toast` has already reset `isLoading`, so this call closes nothing.
  hideLoading()
  await vi.advanceTimersByTimeAsync(1500)
  expect(shown()).toBe('手机号或密码错误')
})
