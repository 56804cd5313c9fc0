/*
 * Tests tap judging, the video filter and the time format by calling the functions directly,
 * without mounting a page. In the tap cases, words are finger moves and numbers advance a fake
 * clock by that many milliseconds.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { clock } from './clock'
import { useTaps } from './taps'
import { isVideoFile } from './videoFeed'

afterEach(() => {
  vi.useRealTimers()
})

// In the last case, the second touch comes at 150 ms, and the double tap is judged at 200 ms with
// the finger still down. The lift at 250 ms must be ignored, or a "single" would follow.
test.each([
  ['one tap', ['down', 'up', 200], ['single'], 0],
  [
    'three quick taps, then one',
    ['down', 'up', 'down', 'up', 'down', 'up', 200, 'down', 'up', 200],
    ['double', 'single'],
    2,
  ],
  ['a second finger lifted after the window', ['down', 'up', 150, 'down', 100, 'up', 200], ['double'], 1],
])('single and double taps on a video are told apart: %s', (_, moves, expected, hearts) => {
  vi.useFakeTimers()
  const judged: string[] = []
  // `onScopeDispose` inside `useTaps` needs an active scope, which a component would otherwise
  // provide.
  const taps = effectScope().run(() =>
    useTaps(
      () => judged.push('single'),
      () => judged.push('double'),
    ),
  )!
  for (const move of moves) {
    if (typeof move === 'number') vi.advanceTimersByTime(move)
    else if (move === 'down') taps.touchstartHover({ offsetX: 10, offsetY: 10 })
    else taps.tapVideoHover()
  }
  expect(judged).toEqual(expected)
  // Hearts last 700 ms and no case runs longer than 450 ms, so none has gone yet.
  expect(taps.hearts).toHaveLength(hearts)
})

test('only content that is a list with a file counts as a video', () => {
  const contents = ['[{"url":"a.mp4"}]', '[]', '[{"url"', '{"url":"a.mp4"}', '<p>文字</p>', null]
  expect(contents.filter(isVideoFile)).toEqual(contents.slice(0, 1))
})

test('a time in seconds is shown as MM:SS, rounded down', () => {
  expect([9, 59.9, 60, 75].map(clock)).toEqual(['00:09', '00:59', '01:00', '01:15'])
})
