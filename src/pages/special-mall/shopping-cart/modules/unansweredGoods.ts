/**
 * Goods that were ordered without an answer so far, each as "user id/skuSn". The app asks that user, but nobody else
 * who signs in, before it orders them again.
 */
export const unansweredGoods = new Set<unknown>()

/**
 * Sends an order, and lists its goods in `unansweredGoods` until the answer comes: a user who goes back to the cart
 * meanwhile finds them still ticked, and is asked before ordering them again. `useSubmit` takes them off the list after
 * a success, and puts them back on it after a lost answer.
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
