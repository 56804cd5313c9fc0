import type { PageQuery } from '@/util/request'

/**
 * Returns a function that tells the `load` of a `usePagedList` what to search for. What `typed` returns for page 1 also
 * holds for the further pages. It still holds when the list refreshes in the background: page 1 then comes with the
 * same `page` object as before.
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
