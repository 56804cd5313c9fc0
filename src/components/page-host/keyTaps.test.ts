/*
 * Sends made-up key events to small pieces of HTML and checks how the key listener answers. The
 * first table counts the clicks that reach the body, the second compares the loss of focus with
 * the prevented default. One listener on the window serves both, because the cases replace only
 * the content of the body.
 */
import { expect, test, vi } from 'vitest'
import { tapByKey } from './keyTaps'

addEventListener('keydown', tapByKey)

test.each([
  ['a row', '<div role="button" tabindex="0">', 1],
  ['a row of a locked page', '<section aria-busy="true"><div role="button" tabindex="0">', 0],
  ['a row below the page on top', '<section inert><div role="button" tabindex="0">', 0],
  ['a real button, which the browser taps', '<button role="checkbox">', 0],
  ['a field in a row', '<div role="button"><input>', 0],
])('Enter and Space tap what is in reach, unless it handles these keys itself: %s', (_name, html, times) => {
  document.body.innerHTML = html
  const target = document.querySelector('[tabindex], button, input')!
  const tapped = vi.fn()
  // Set as a property, so that it replaces the spy of the case before: the body itself stays the
  // same.
  document.body.onclick = tapped
  for (const key of ['Enter', ' ', 'a']) {
    tapped.mockClear()
    // A key held down: one press and two repeats. Only the press may click, so these three events
    // make one tap.
    for (const repeat of [false, true, true])
      target.dispatchEvent(new KeyboardEvent('keydown', { key, repeat, bubbles: true, cancelable: true }))
    expect(tapped).toHaveBeenCalledTimes(key === 'a' ? 0 : times)
  }
})

test.each([
  ['a line', '<input type="tel">', {}, true],
  ['a long text', '<textarea>', {}, false],
  ['a search, which begins with the key', '<input type="search">', {}, false],
  ['a comment, which is sent by the key', '<input enterkeyhint="send">', {}, false],
  ['a code, which its form sends by the key', '<form><input>', {}, false],
  ['a line whose word is being composed', '<input>', { isComposing: true }, false],
  ['such a line in Safari on a Mac', '<input>', { keyCode: 229 }, false],
])('Enter leaves a field only if it has one line and no other use for the key: %s', (_name, html, how, ends) => {
  document.body.innerHTML = html
  const field = document.querySelector<HTMLElement>('input, textarea')!
  field.focus()
  const isLeftToOthers = field.dispatchEvent(
    new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true, ...how }),
  )
  // `dispatchEvent` returns false once the default is prevented. A field that keeps the focus must
  // also leave the key to others.
  expect([document.activeElement !== field, !isLeftToOthers]).toEqual([ends, ends])
})
