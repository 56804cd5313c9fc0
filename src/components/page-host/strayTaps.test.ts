/*
 * Plays series of taps on a made-up clock through the listeners that are set up once for the whole
 * run, and checks which clicks arrive. The fake layout follows the current order of the buttons,
 * so a removed button lets the next one move up under the finger. The last tap, the series of
 * dropped taps and the enter key are remembered between tests. What counts is therefore the time
 * between events, which `tap` adds to the clock before it clicks.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { dropTapsAfter } from './strayTaps'
import { listenOnWindow } from './windowListeners'

listenOnWindow()
const debug = vi.spyOn(console, 'debug').mockImplementation(() => {})

/** The buttons that are on the page at this moment, from top to bottom: a tap may have removed some. */
const buttons = () => [...document.querySelectorAll('button')]
const rowHeight = 36
const taken: string[] = []
let time = 0

beforeEach(() => {
  taken.length = 0
  // Longer than the 2000 ms for which a tap on a text field has an effect, so each test begins
  // without a recent tap.
  time += 10_000
  document.body.innerHTML = ['一', '二', '三'].map(text => `<button><span>${text}</span></button>`).join('')
  for (const button of buttons()) button.onclick = () => taken.push(button.textContent)
  // Falls back to the button itself, because a new `textContent` removes the `<span>`. Below the
  // last button there is nothing.
  document.elementFromPoint = (_, y) => {
    const button = buttons()[Math.floor(y / rowHeight)]
    return button?.firstElementChild ?? button ?? null
  }
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(function (this: Element) {
    return new DOMRect(0, buttons().indexOf(this as HTMLButtonElement) * rowHeight, 100, rowHeight)
  })
})

function tap(y: number, pause = 200) {
  time += pause
  const event = new MouseEvent('click', { bubbles: true, clientX: 50, clientY: y, detail: 1 })
  // `clicks` made by code get the real time, so the time of the made-up clock is defined on the
  // event itself.
  Object.defineProperty(event, 'timeStamp', { value: time })
  document.elementFromPoint(50, y)!.dispatchEvent(event)
}

test('five taps a second on neighbouring buttons all count', () => {
  // Each tap lands 8 px above or below the middle of its button.
  for (const y of [10, 26, 46, 62, 82, 62, 46, 26]) tap(y)
  expect(taken).toEqual(['一', '一', '二', '二', '三', '二', '二', '一'])
})

// The second tap hits a new `<i>`. It can count only if the looks are kept for the `<p>` around
// it, which stays.
test.each(['gridcell', 'switch'])('a second tap on a %s counts, though the first tap has redrawn it', role => {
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

test('each tap on an arrow counts, whether it hits the small icon or the room around it', () => {
  document.body.innerHTML = '<div><i></i></div>'
  const arrow = document.querySelector('div')!
  const icon = arrow.firstElementChild
  document.elementFromPoint = (x, y) => (x > 46 && x < 60 && y > 10 && y < 24 ? icon : arrow)
  arrow.onclick = () => taken.push('下个月')
  for (const y of [25, 17, 9, 17]) tap(y)
  expect(taken).toHaveLength(4)
})

const changes = {
  removes: (button: HTMLElement) => button.remove(),
  renames: (button: HTMLElement) => (button.textContent += '了'),
}

// Each pause is below the 400 ms of a double tap. With 333 ms, the third tap comes 666 ms after
// the one that counted, so it is dropped only because it follows a dropped one. The 450 ms at the
// end are long enough to end the series.
test.each([
  ['removes', 160, 6],
  ['removes', 333, 3],
  ['renames', 200, 5],
  ['renames', 333, 3],
] as const)('once a tap %s a button, further taps every %i ms are dropped until a pause', (change, pause, count) => {
  for (const button of buttons()) button.onclick = () => (taken.push(button.textContent), changes[change](button))
  for (let left = count; left; left--) tap(10, pause)
  expect(taken).toEqual(['一'])
  tap(10, 450)
  expect(taken).toHaveLength(2)
})

// The second is measured from the first dropped tap. With 333 ms, that one comes at 333, the tap
// at 1332 is still dropped after 999 ms, and the one at 1665 counts. With 160 ms, the tap at 1280
// counts. The loop ends before a third tap could count.
test.each([160, 333])('after a tap removes a button, taps every %i ms are dropped for only a second', pause => {
  for (const button of buttons()) button.onclick = () => (taken.push(button.textContent), button.remove())
  for (let passed = 0; passed < 1900; passed += pause) tap(10, pause)
  expect(taken).toEqual(['一', '二'])
})

// At 160 ms each tap after the first is a double tap on the same control, where only changed words
// make it stray. All six count only if these new texts do not count as changed words.
test.each([
  [
    'a count',
    '<button>1 +</button>',
    (button: Element) => (button.textContent = `${parseInt(button.textContent) + 1} +`),
  ],
  [
    'a word for its own state',
    '<button aria-expanded="false">展开</button>',
    (button: Element) => (button.textContent = button.textContent === '展开' ? '收起' : '展开'),
  ],
  [
    'the next step of a guide',
    '<div class="vardo-guide"><button>下一步</button></div>',
    (button: Element) => (button.textContent += '了'),
  ],
])('quick taps on a button that shows %s all count, although each tap changes the text', (_, html, change) => {
  document.body.innerHTML = html
  const [button] = buttons()
  button!.onclick = () => taken.push(change(button!))
  for (let count = 0; count < 6; count++) tap(10, 160)
  expect(taken).toHaveLength(6)
})

// On a way out, 300 ms end a series instead of 400. The taps at 0, 666 and 1332 ms count. Those at
// 333 and 999 are dropped, because the next button has just moved up.
test('when a finger goes back through several pages, at least every other tap counts', () => {
  for (const button of buttons()) {
    button.dataset.wayOut = ''
    button.onclick = () => (taken.push(button.textContent), button.remove())
  }
  for (let count = 0; count < 5; count++) tap(10, 333)
  expect(taken).toHaveLength(3)
})

test('a tap on what is leaving the screen is dropped, and the console tells why', () => {
  const [photo] = buttons()
  photo.onclick = () => taken.push('删除')
  photo.className = 'tile-leave-active'
  tap(10)
  expect(taken).toEqual([])
  expect(debug).toHaveBeenLastCalledWith('click dropped: it hits something that is leaving the screen')
})

test('hasty taps on a dialog that is closing do not hit the page behind it', () => {
  document.body.innerHTML = '<button>确定</button><article>记录</article>'
  const [dialog, record] = document.body.children as unknown as HTMLElement[]
  record.onclick = () => taken.push('记录')
  // The dialog is there, then half gone, then gone. The second tap still hits it at y = 10, so the
  // looks of the first tap are kept. The record is missing from them, and the third tap is
  // dropped.
  for (const isGone of [() => false, (y: number) => y > 20, () => true]) {
    document.elementFromPoint = (_, y) => (isGone(y) ? record : dialog)
    tap(10)
  }
  expect(taken).toEqual([])
})

test('hasty taps do not send a form again if its lock ends between them', () => {
  const [send] = buttons()
  send.onclick = () => taken.push('提交')
  const refuse = (event: MouseEvent) => (event.stopPropagation(), dropTapsAfter(event))
  tap(10)
  // The lock refuses one tap only. Without `dropTapsAfter`, the next three would count, as the
  // button has neither moved nor changed.
  document.body.addEventListener('click', refuse, { capture: true, once: true })
  for (let count = 0; count < 4; count++) tap(10)
  expect(taken).toEqual(['提交'])
  tap(10, 500)
  expect(taken).toEqual(['提交', '提交'])
})

const nothing = () => {}
/**
 * This event does not bubble, so a listener on the window hears it only in the capture phase.
 */
const typing = () => document.body.dispatchEvent(new Event('input'))

// The columns after the HTML are the pause in ms, the height of the second tap, what happens in
// between, and whether that tap counts. Another text field is protected only for the 400 ms of a
// double tap, other things for 2000 ms. The field reaches from 0 to 200, so a tap at 190 is still
// in its place and one at 210 is not.
test.each([
  ['another field, in haste', '<input>', 300, 10, nothing, false],
  ['another field', '<input>', 450, 10, nothing, true],
  ['a row', '<article>', 1900, 10, nothing, false],
  ['a row after something was typed', '<article>', 1900, 10, typing, true],
  ['a row at the other end of a long text', '<article>', 1900, 190, nothing, false],
  ['a row outside of the text', '<article>', 1900, 210, nothing, true],
  ['the button of a field', '<div class="van-field"><input><button>', 1900, 10, nothing, false],
  [
    'the cross that empties a field',
    '<div class="van-field"><input><i class="van-field__clear">',
    1900,
    10,
    nothing,
    false,
  ],
])(
  'after a tap on a text field, a second tap is dropped only if it was meant for the same field: a tap on %s',
  (_, html, pause, y, between, counts) => {
    // Everything gets the same place, so a control can be a change here only because it is new.
    vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 100, 200))
    let found: HTMLElement
    document.elementFromPoint = () => found
    const show = (shown: string) => {
      document.body.innerHTML = shown
      // The last element in the HTML is the one to tap: the button or the cross, not the field
      // before it.
      found = [...document.body.querySelectorAll<HTMLElement>('*')].at(-1)!
      found.onclick = () => taken.push(shown)
    }
    show('<textarea>')
    tap(10)
    between()
    show(html)
    tap(y, pause)
    expect(taken).toEqual(counts ? ['<textarea>', html] : ['<textarea>'])
  },
)

test('after the enter key, a finger that is still typing does not tap what the keyboard has covered', () => {
  // The height of the visible part while the keyboard is open, so the keyboard begins at y = 36.
  // It is needed only while the key is handled.
  vi.stubGlobal('visualViewport', { height: rowHeight })
  const enter = new KeyboardEvent('keydown', { key: 'Enter' })
  Object.defineProperty(enter, 'timeStamp', { value: time })
  document.body.dispatchEvent(enter)
  vi.unstubAllGlobals()
  // At 250 ms, y = 10 lies above the keyboard and counts. At 500 ms, y = 50 lies where it was, and
  // the 600 ms after the enter key are not over.
  for (const y of [10, 50]) tap(y, 250)
  expect(taken).toEqual(['一'])
  // Now 650 ms have passed. The dropped tap just before does not matter: places are compared with
  // the last tap that counted, which was 40 px away.
  tap(50, 150)
  expect(taken).toEqual(['一', '二'])
})
