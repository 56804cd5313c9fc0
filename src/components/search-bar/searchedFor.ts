import type { PageQuery } from '@/util/request'

/**
 * Returns a function that tells the `load` of a `usePagedList` what to search for. It takes over what the user has
 * typed only when the list starts anew at page 1. Further pages keep the search, and so do requests that the list
 * repeats in the background, with the same `page` object as before.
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
