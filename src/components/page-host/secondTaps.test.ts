/*
 * Plays series of taps on a made-up clock and checks which of them reach the buttons. The fake
 * layout follows the current order of the buttons, so removing one pulls the next ones up. `tap`
 * moves the clock on and clicks what lies at the point, and the listener on the body can stop that
 * click on its way down. The tested module keeps its last tap from test to test, so the pauses
 * decide the results.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { dropStraySecondTap, dropTapsAfter } from './secondTaps'

/** Buttons of 36 px below each other, wherever they stand in the list at the moment. */
const buttons = () => [...document.querySelectorAll('button')]
const rowHeight = 36
const taken: string[] = []
let time = 0

beforeEach(() => {
  taken.length = 0
  // Ten seconds outlast even the gap of 2000 ms after a field, so no tap of the test before makes
  // this one hasty.
  time += 10_000
  document.body.innerHTML = ['一', '二', '三'].map(text => `<button><span>${text}</span></button>`).join('')
  for (const button of buttons()) button.onclick = () => taken.push(button.textContent)
  document.elementFromPoint = (_, y) => buttons()[Math.floor(y / rowHeight)]?.firstElementChild ?? null
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(function (this: Element) {
    return new DOMRect(0, buttons().indexOf(this as HTMLButtonElement) * rowHeight, 100, rowHeight)
  })
  // The body outlives each test, but adding the same function for the same phase again has no
  // effect.
  document.body.addEventListener('click', dropStraySecondTap, { capture: true })
})

function tap(y: number, pause = 200) {
  time += pause
  const event = new MouseEvent('click', { bubbles: true, clientX: 50, clientY: y, detail: 1 })
  Object.defineProperty(event, 'timeStamp', { value: time })
  document.elementFromPoint(50, y)!.dispatchEvent(event)
}

test('five taps a second reach their neighbouring buttons, each of them', () => {
  // With a finger that misses their middle by 8 px.
  for (const y of [10, 26, 46, 62, 82, 62, 46, 26]) tap(y)
  expect(taken).toEqual(['一', '一', '二', '二', '三', '二', '二', '一'])
})

test.each(['gridcell', 'switch'])('a %s takes its second tap, too, though the first one has drawn it anew', role => {
  document.body.innerHTML = `<p role="${role}"><b>26</b></p>`
  const day = document.querySelector('p')!
  document.elementFromPoint = () => day.firstElementChild
  day.onclick = () => {
    taken.push(day.textContent)
    day.innerHTML = `<i>${day.textContent}</i>`
  }
  tap(10)
  tap(10)
  expect(taken).toEqual(['26', '26'])
})

test('an arrow takes each tap, whether it hits the small icon or the room around it', () => {
  document.body.innerHTML = '<div><i></i></div>'
  const arrow = document.querySelector('div')!
  const icon = arrow.firstElementChild
  // Icon and room count as two things. The tap at y = 25 hits the room, but the grid around it
  // also meets the icon at y = 13. The next tap therefore finds the icon known and unmoved.
  document.elementFromPoint = (x, y) => (x > 46 && x < 60 && y > 10 && y < 24 ? icon : arrow)
  arrow.onclick = () => taken.push('下个月')
  for (const y of [25, 17, 9, 17]) tap(y)
  expect(taken).toHaveLength(4)
})

test('hasty taps on what the first one removes leave the next, which has moved there, until that is meant', () => {
  for (const button of buttons()) button.onclick = () => (taken.push(button.textContent), button.remove())
  // The first tap removes 一, which moves 二 from 36 to 0. The tap 200 ms later falls for that, and
  // the others because each follows a fallen one by 200 ms.
  for (let count = 0; count < 5; count++) tap(10)
  expect(taken).toEqual(['一'])
  tap(10, 500)
  expect(taken).toEqual(['一', '二'])
})

test('whoever goes on tapping for a second means what is there now', () => {
  for (const button of buttons()) button.onclick = () => (taken.push(button.textContent), button.remove())
  // Counted from the first tap, those at 200 to 1000 ms fall. At 1200 ms the burst is 1000 ms old
  // and over, so 二 is taken. The eighth tap falls again, as 三 has just moved up.
  for (let count = 0; count < 8; count++) tap(10)
  expect(taken).toEqual(['一', '二'])
})

test('what is leaving the screen takes no tap, however it goes', () => {
  const [photo] = buttons()
  photo.onclick = () => taken.push('删除')
  photo.className = 'tile-leave-active'
  tap(10)
  expect(taken).toEqual([])
})

test('a hasty finger does not go through a dialog that is leaving to the page that has come up behind it', () => {
  document.body.innerHTML = '<button>确定</button><article>记录</article>'
  const [dialog, record] = document.body.children as unknown as HTMLElement[]
  record.onclick = () => taken.push('记录')
  // At the second tap, y = 10 still hits the dialog, but the record already shows below 20. The
  // looks of the first tap must be kept, or the third tap would find the record known.
  for (const isGone of [() => false, (y: number) => y > 20, () => true]) {
    document.elementFromPoint = (_, y) => (isGone(y) ? record : dialog)
    tap(10)
  }
  expect(taken).toEqual([])
})

test('a hasty finger does not send a form again whose lock has ended between its taps', () => {
  const [send] = buttons()
  send.onclick = () => taken.push('提交')
  const refuse = (event: MouseEvent) => (event.stopPropagation(), dropTapsAfter(event))
  tap(10)
  // Added after the listener under test, so it runs second on the body. The other way round,
  // accepting the tap would clear the burst that `dropTapsAfter` has just begun.
  document.body.addEventListener('click', refuse, { capture: true, once: true })
  for (let count = 0; count < 4; count++) tap(10)
  expect(taken).toEqual(['提交'])
  tap(10, 500)
  expect(taken).toEqual(['提交', '提交'])
})
