import type { PageQuery } from '@/util/request'

/**
 * Returns a function that says what a page of the list searches for: what was typed when page 1 was requested. So all
 * pages belong to one search, even if the user has typed on, and also when the list requests page 1 again by itself.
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
