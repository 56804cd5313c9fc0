import type { PageQuery } from '@/util/request'

/**
 * Returns a function that says what a request of the list searches for. A new `page` object for page 1 takes over what
 * the user has typed by then. Further pages keep that search, and so does a refresh, which passes the old object again.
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
