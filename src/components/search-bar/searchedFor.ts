import type { PageQuery } from '@/util/request'

/**
 * The search as it was at the first page, so that typing on does not change what further pages hold, nor what comes when
 * the list asks for the same page again.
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
