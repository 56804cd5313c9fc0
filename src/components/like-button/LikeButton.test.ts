/*
 * Mounts the like button with a request that the test itself refuses, to check that taps meanwhile
 * ask for nothing more and that no tap reaches the parent element.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import LikeButton from './LikeButton.vue'

test('the like button ignores taps during a request, and works again after a failed one', async () => {
  let refuse!: (reason: unknown) => void
  const toggle = vi.fn(() => new Promise((_, reject) => (refuse = reject)))
  const view = mount(LikeButton, {
    props: { liked: false, count: null, toggle },
    global: { config: { errorHandler() {} } },
  })
  const card = vi.fn()
  view.element.parentElement!.addEventListener('click', card)

  await view.trigger('click')
  await view.trigger('click')
  expect(toggle).toHaveBeenCalledOnce()
  // Until this refusal the first promise is pending, which is why the second tap had to be
  // ignored.
  refuse({ code: 300 })
  await flushPromises()
  await view.trigger('click')
  expect([toggle.mock.calls.length, card.mock.calls.length, view.text()]).toEqual([2, 0, '0'])
})
