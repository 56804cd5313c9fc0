import type { Directive } from 'vue'
import { findRoute, readAddress } from '@/platform'

const whenIdle = () =>
  new Promise<void>(resolve => {
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => resolve())
    else setTimeout(resolve, 100)
  })

let queue: Promise<unknown> = Promise.resolve()

/**
 * Loads code in idle moments, one file after the other. A failure is only logged: the user need not know of it until
 * they open something that needs this code.
 */
export function loadAhead(load: () => Promise<unknown> | undefined) {
  // The development server compiles each file when it is first requested, so loading ahead would compile the whole app.
  if (import.meta.env.DEV) return
  queue = queue
    .then(whenIdle)
    // Load nothing ahead while offline: browsers remember an `import()` that failed, so this code could not be loaded
    // until the app is reloaded.
    .then(() => navigator.onLine && load())
    .catch(error => console.warn('did not load ahead', error))
}

export const loadPageAhead = (address: string) => loadAhead(() => findRoute(readAddress(address).path)?.load())

const addresses = new WeakMap<Element, string>()
let observer: IntersectionObserver | undefined

function loadThoseInSight(entries: IntersectionObserverEntry[]) {
  for (const { target, isIntersecting } of entries) {
    if (!isIntersecting) continue
    observer?.unobserve(target)
    loadPageAhead(addresses.get(target)!)
  }
}

/**
 * `v-leads-to="node.pagePath"`, for an element that opens the page at this address. Once the element is in sight, loads
 * the code of that page in an idle moment.
 */
export const vLeadsTo: Directive<Element, string | null | undefined> = {
  mounted(element, { value }) {
    if (!value) return
    addresses.set(element, value)
    observer ??= new IntersectionObserver(loadThoseInSight)
    observer.observe(element)
  },
  unmounted: element => observer?.unobserve(element),
}
