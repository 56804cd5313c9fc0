import type { PageQuery } from '@/util/request'

/** The search text as it was at the first page, so that typing on does not change what further pages hold. */
export function searchedFor(text: () => string) {
  let asked = ''
  return ({ pageNum }: PageQuery) => (asked = pageNum === 1 ? text() : asked)
}
