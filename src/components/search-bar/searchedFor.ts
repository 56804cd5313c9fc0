import type { PageQuery } from '@/util/request'

/**
 * Returns what the user had typed when page 1 of a list was requested. Further pages, and pages that the list requests
 * again by itself, search for the same, even if the user has typed on.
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
