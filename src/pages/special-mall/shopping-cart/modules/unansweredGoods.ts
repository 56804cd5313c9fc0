/**
 * Goods that were ordered without an answer so far, each as "user id/skuSn". The app asks that user, but nobody else
 * who signs in, before it orders them again.
 */
export const unansweredGoods = new Set<unknown>()

/**
 * Sends an order. Meanwhile, `unansweredGoods` lists its goods: a user who goes back to the cart finds them still
 * ticked, and is asked before ordering them again. If the order fails, the goods that it added to the list are removed;
 * after a lost answer, `useSubmit` then adds them again. After a success, `useSubmit` removes them.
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
