import type { Page, Request } from 'playwright-core'

/**
 * Milliseconds after which a request no longer counts as under way: browsers do not always report the end of one that a
 * reload has cut off.
 */
const longestRequest = 12_000

/** Watches the requests of a page, to find out when the page has come to rest. */
export class Traffic {
  private readonly startedAt = new Map<Request, number>()
  private count = 0

  constructor(private readonly page: Page) {
    page.on('request', request => {
      if (!['fetch', 'xhr', 'script', 'stylesheet'].includes(request.resourceType())) return
      this.startedAt.set(request, performance.now())
      this.count += 1
    })
    page.on('requestfinished', request => this.startedAt.delete(request))
    page.on('requestfailed', request => this.startedAt.delete(request))
  }

  /** For use when the browser has loaded the app anew: requests from before no longer count as under way. */
  forget() {
    this.startedAt.clear()
  }

  /**
   * Waits until no request is under way and no new one has begun for `pause` milliseconds, but no longer than
   * `longestRequest`.
   */
  async rest(pause: number) {
    const end = performance.now() + longestRequest
    let before: number
    do {
      const isBusy = [...this.startedAt.values()].some(time => performance.now() - time < longestRequest)
      before = isBusy ? -1 : this.count
      await this.page
        .evaluate(time => new Promise(done => setTimeout(() => requestAnimationFrame(done), time)), pause)
        .catch((error: Error) => {
          if (!error.message.includes('context was destroyed')) throw error
        })
    } while (before !== this.count && performance.now() < end)
  }
}
