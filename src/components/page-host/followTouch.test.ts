import { expect, test } from 'vitest'
import { followTouch } from './followTouch'

const fingers = [{ clientX: 10 }]
const touch = (type: string) =>
  Object.assign(new Event(type, { bubbles: true, cancelable: true }), { touches: fingers, changedTouches: fingers })

test('a list gets each event of a touch once, even if the row where the touch began is removed', () => {
  document.body.innerHTML = '<main><article><b>1</b></article></main>'
  const [list, row, start] = ['main', 'article', 'b'].map(name => document.querySelector<HTMLElement>(name)!)
  const heard: unknown[] = []
  for (const type of ['touchmove', 'touchend'] as const) {
    list!.addEventListener(type, event => {
      heard.push([type, event.touches])
      event.preventDefault()
    })
  }
  document.body.addEventListener('touchstart', followTouch, { capture: true })

  // Two fingers on the same row: the list must not get every event twice.
  for (const type of ['touchstart', 'touchstart', 'touchmove']) start!.dispatchEvent(touch(type))
  row!.remove()
  const move = touch('touchmove')
  start!.dispatchEvent(move)
  start!.dispatchEvent(touch('touchend'))
  expect(heard).toEqual([
    ['touchmove', fingers],
    ['touchmove', fingers],
    ['touchend', fingers],
  ])
  // The list has got a copy of the event. `preventDefault` on the copy must also stop the original; otherwise the page
  // would scroll, too.
  expect(move.defaultPrevented).toBe(true)
})
