import type { PageQuery } from '@/util/request'

/**
 * Returns a function that tells the `load` of a `usePagedList` what to search for. It reads what the user has typed
 * only when the list starts anew, so all pages belong to the same search. A request that the list repeats in the
 * background has the same `page` object: that is no new start.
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
