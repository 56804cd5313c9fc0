/**
 * Goods that were ordered without an answer so far, each with its user. The app asks that user, but nobody else who
 * signs in, before it orders them again.
 */
export const unansweredGoods = new Set<unknown>()

/**
 * Sends an order, and lists its goods in `unansweredGoods` from the start: a user who goes back to the cart before the
 * answer still finds them ticked there. A failure removes them again; after a lost answer, `useSubmit` puts them back.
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
