/*
 * Mounts the page with a stubbed site and fake timers, then emits messages in the site's place to
 * see which of them open a dialog. The three runs share one view, so each starts from the state
 * the previous one left.
 */
import { mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { modal } from '@/common/modal'
import PartnerSite from './PartnerSite.vue'

vi.useFakeTimers()
afterEach(() => void vi.useRealTimers())

test('each message of a site opens a dialog, but if the site posts without a break, only its first message does', async () => {
  const stubs = { AppPage: { template: '<main><slot /></main>' }, WebSite: true }
  const view = mount(PartnerSite, { props: { src: 'https://park.test/' }, global: { stubs } })
  /** Lets the site post `times` messages, and counts the dialogs that open. The user closes each after a second. */
  async function post(times: number, pause: number) {
    let dialogs = 0
    for (let left = times; left; left -= 1) {
      const wasOpen = modal.state.isOpen
      view.findComponent({ name: 'WebSite' }).vm.$emit('message', { msg: '暂无待缴的停车费' })
      // Counts only a change from closed to open, so a message that arrives during an open dialog
      // adds nothing.
      if (modal.state.isOpen && !wasOpen) {
        dialogs += 1
        setTimeout(() => modal.answer('confirm'), 1000)
      }
      await vi.advanceTimersByTimeAsync(pause)
    }
    return dialogs
  }
  // A pause of 1500 ms outlasts the second after which the dialog is closed.
  expect(await post(3, 1500)).toBe(3)
  // These messages span 15 seconds, so the dialog is closed long before they end, yet none opens
  // another.
  expect(await post(150, 100)).toBe(1)
  // After this silence, a message opens a dialog again.
  await vi.advanceTimersByTimeAsync(3000)
  expect(await post(1, 1500)).toBe(1)
})
