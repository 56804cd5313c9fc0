import type { PageQuery } from '@/util/request'

/** The search as it was at the first page, so that typing on does not change what further pages hold. */
export function searchedFor<Search>(typed: () => Search) {
  let asked: Search
  return ({ pageNum }: PageQuery) => (asked = pageNum === 1 ? typed() : asked)
}
