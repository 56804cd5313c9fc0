import type { PageQuery } from '@/util/request'

/**
 * Returns a function that tells the `load` of a `usePagedList` what to search for. A new `page` object for page 1
 * starts a search for what the user has typed by then. Further pages keep that search. So do requests that the list
 * repeats in the background: they pass the same `page` object as before.
 */
export function searchedFor<Search>(typed: () => Search) {
  let asked: Search
  let first: PageQuery
  return (page: PageQuery) => {
    if (page.pageNum === 1 && page !== first) {
      first = page
      asked = typed()
    }
    return asked
  }
}
