import type { PageQuery } from '@/util/request'

/**
 * Answers what was typed when page 1 was requested. Further pages, and pages that the list requests again by itself,
 * keep to it, even if the user has typed on.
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
