/** Goods whose order got no answer, each with its user: whoever signs in next is not asked about them. */
export const unansweredGoods = new Set<unknown>()
