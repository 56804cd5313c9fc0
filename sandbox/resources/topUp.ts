/*
 * Takes top-ups through the shared payment handling. Membership is checked before the payment is
 * described, and the top-up is stored only when `settle` is called.
 */
import { collection, now, payable, refuse } from '../kit'
import { memberships } from '../kit/session'

interface TopUp {
  id: string
  userId: string
  enterpriseId: string | null
  /** The amount in fen. */
  fee: number
  createTime: string
}

const topUps = collection<TopUp>('topUp')

payable(5, ({ totalFee, enterpriseId }, payer) => {
  if (enterpriseId && !memberships.where({ personId: payer.id, enterpriseId }).length) refuse('您不是该企业的员工')
  const fee = Number(totalFee)
  return {
    fee,
    // An empty enterprise is stored as null.
    settle: () => void topUps.add({ userId: payer.id, enterpriseId: enterpriseId || null, fee, createTime: now() }),
  }
})
