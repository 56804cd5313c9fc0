/** Goods whose order got no answer, each with its user: whoever signs in next is not asked about them. */
export const unansweredGoods = new Set<unknown>()

/**
 * Sends an order. Its goods count as unanswered from now on, since a user who goes back to the cart meanwhile still finds
 * them ticked there. A refusal ends that; after a lost answer, `useSubmit` notes them again.
 */
export async function sendOrder<Reply>(goods: unknown[], send: () => Promise<Reply>) {
  const added = goods.filter(one => !unansweredGoods.has(one))
  for (const one of added) unansweredGoods.add(one)
  try {
    return await send()
  } catch (error) {
    for (const one of added) unansweredGoods.delete(one)
    throw error
  }
}
