/*
 * Runs `uploadForm` on its browser path with a played `XMLHttpRequest`. No event comes from a
 * network: the tests fire them by hand and move the fake clock between them.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { uploadForm } from './upload'

class PlayedRequest extends EventTarget {
  upload = new EventTarget()
  status = 200
  responseText = 'stored'
  open() {}
  setRequestHeader() {}
  send() {
    requests.push(this)
  }
  /**
   * `giveUp` rejects before it aborts; the `loadend` sent here then clears the timer.
   */
  abort() {
    this.dispatchEvent(new Event('loadend'))
  }
}
let requests: PlayedRequest[]
const sent = () => requests[0]!

beforeEach(() => {
  requests = []
  vi.useFakeTimers()
  vi.stubGlobal('XMLHttpRequest', PlayedRequest)
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('an upload may take minutes, and fails only after a minute without progress', async () => {
  const upload = () => uploadForm({ url: '/', headers: {}, form: new FormData() })
  const slow = upload()
  for (let minute = 0; minute < 3; minute += 1) {
    vi.advanceTimersByTime(59_000)
    // Progress starts the 60 seconds anew, so four waits of 59 seconds pass without a failure.
    sent().upload.dispatchEvent(new Event('progress'))
  }
  vi.advanceTimersByTime(59_000)
  sent().dispatchEvent(new Event('load'))
  expect(await slow).toEqual({ status: 200, text: 'stored' })

  const silent = upload()
  vi.advanceTimersByTime(60_000)
  await expect(silent).rejects.toMatchObject({ kind: 'failed' })
})
