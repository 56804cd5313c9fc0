import type { Page, Request } from 'playwright-core'

/**
 * Milliseconds after which a request no longer counts: browsers do not always report the end of one that a reload has
 * cut off.
 */
const longestRequest = 12_000

/** Watches what a page asks for, to tell when it has come to rest. */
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

  /** For a reload: drops the requests of the former document. */
  forget() {
    this.startedAt.clear()
  }

  /** Settles when no request is under way, and the last answer has led to no further one within `pause`. */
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
