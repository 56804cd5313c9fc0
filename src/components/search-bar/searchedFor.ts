import type { PageQuery } from '@/util/request'

/**
 * Returns a function that tells the `load` of a `usePagedList` what to search for. It calls `typed` only for a new page
 * 1, so that all pages belong to the same search. When the list repeats page 1 in the background, it passes the same
 * `page` object again.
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
