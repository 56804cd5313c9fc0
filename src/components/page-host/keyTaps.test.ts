import { expect, test, vi } from 'vitest'
import { tapByKey } from './keyTaps'

addEventListener('keydown', tapByKey)

test.each([
  ['a row', '<div role="button" tabindex="0">', 1],
  ['a row of a locked page', '<section aria-busy="true"><div role="button" tabindex="0">', 0],
  ['a row below the page on top', '<section inert><div role="button" tabindex="0">', 0],
  ['a real button, which the browser taps', '<button role="checkbox">', 0],
  ['a field in a row', '<div role="button"><input>', 0],
])('Enter and Space, however long they are held, tap %s as often: %o', (_name, html, times) => {
  document.body.innerHTML = html
  const target = document.querySelector('[tabindex], button, input')!
  const tapped = vi.fn()
  document.body.onclick = tapped
  for (const key of ['Enter', ' ', 'a']) {
    tapped.mockClear()
    for (const repeat of [false, true, true])
      target.dispatchEvent(new KeyboardEvent('keydown', { key, repeat, bubbles: true, cancelable: true }))
    expect(tapped).toHaveBeenCalledTimes(key === 'a' ? 0 : times)
  }
})
