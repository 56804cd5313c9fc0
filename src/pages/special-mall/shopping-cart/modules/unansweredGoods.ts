/**
 * Goods whose order has had no answer so far, each as "user id/skuSn". The app asks before this user orders them again.
 */
export const unansweredGoods = new Set<unknown>()

/**
 * Sends an order. Meanwhile, its goods are in `unansweredGoods`, so that a user who goes back to the cart is asked
 * before ordering them again. After a success, `useSubmit` removes them. After a failure, they are removed here, but
 * `useSubmit` adds them again if the answer was lost.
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
