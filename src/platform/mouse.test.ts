/*
 * Checks the drag and click handling of `playFinger` with mouse events sent to elements by hand.
 * The listeners that it adds sit on the window and stay there after a test. Distances count from
 * the latest mousedown, so a press must come before every move or click.
 */
import { expect, test, vi } from 'vitest'
import { playFinger } from './mouse'

test('the mouse drags a row sideways like a finger, but not when it moves up or down', () => {
  playFinger()
  const row = document.body.appendChild(document.createElement('div'))
  row.style.overflowX = 'auto'
  Object.defineProperty(row, 'scrollWidth', { value: 700 })
  Object.defineProperty(row, 'clientWidth', { value: 300 })
  const day = row.appendChild(document.createElement('button'))
  const otherGesture = vi.fn()
  document.addEventListener('touchcancel', otherGesture)
  const drag = (x: number, y: number) => {
    const events = { mousedown: [0, 0], mousemove: [x, y], mouseup: [x, y] }
    for (const [type, [clientX, clientY]] of Object.entries(events))
      day.dispatchEvent(new MouseEvent(type, { bubbles: true, buttons: 1, clientX, clientY }))
    return row.scrollLeft
  }
  // 4 px is within `longestTap`; 30 px across against 90 px down ends the drag.
  expect([drag(-4, 0), drag(-30, 90)]).toEqual([0, 0])
  expect(otherGesture).not.toHaveBeenCalled()
  // Each drag goes on from the former `scrollLeft`: 0 + 90, 90 + 60, 150 - 40.
  expect([drag(-90, 10), drag(-60, 0), drag(40, 0)]).toEqual([90, 150, 110])
  expect(otherGesture).toHaveBeenCalledTimes(3)
})

test('a drag with the mouse does not click a button, but a press that slips a little does', () => {
  playFinger()
  const button = document.body.appendChild(document.createElement('button'))
  const tapped = vi.fn()
  button.addEventListener('click', tapped)
  const click = (clientX: number, detail = 1) => {
    button.dispatchEvent(new MouseEvent('mousedown', { bubbles: true, clientX: 100 }))
    button.dispatchEvent(new MouseEvent('click', { bubbles: true, clientX, detail }))
  }
  click(160)
  expect(tapped).not.toHaveBeenCalled()
  click(104)
  // Lies 100 px from the press, yet passes: `detail` is 0, as for a key.
  click(0, 0)
  expect(tapped).toHaveBeenCalledTimes(2)
})
