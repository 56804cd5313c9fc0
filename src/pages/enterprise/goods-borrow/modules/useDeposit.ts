import type { BorrowItem } from '@/api/borrowItem'
import { findPageList, type BorrowItemRecord } from '@/api/borrowItemRecord'
import { tellUser } from '@/common/modal'
import { toFen } from '@/common/money'
import { mayOrderAnew } from '@/components/payment/earlierPayment'
import { usePayment } from '@/components/payment/usePayment'
import { useUserStore } from '@/store'
import { depositStanding } from './borrowing'

type Application = Pick<BorrowItemRecord, 'id' | 'itemId' | 'itemName' | 'deposit'>

export const unpaidHint = '未支付押金的订单可在借用记录中继续支付'

/**
 * For applications to borrow something. `payment.open` takes the deposit for a saved application, then tells the user
 * that the application was submitted. If no deposit is due, call `finish` to tell them.
 */
export function useDeposit(after: {
  paid?: () => unknown
  finished?: () => unknown
  putOff?: () => unknown
  closed?: () => unknown
}) {
  const session = useUserStore()

  async function finish({ itemName }: Application) {
    const content = `您已成功提交${itemName}借用申请,审核通过后,将通知您领取物品!`
    await tellUser({ title: '提交成功', content })
    await after.finished?.()
  }

  async function standingOf({ id, itemName }: Pick<Application, 'id' | 'itemName'>) {
    const query = { areaId: session.areaid, keyword: itemName, pageNum: 1, pageSize: 100 }
    const { data } = await findPageList(query, { isBackground: true })
    return depositStanding(data?.data?.find(one => one.id === id))
  }

  /**
   * Call it before a new application is saved. If the user may already have applied for the same item, or paid a deposit
   * for it, asks whether to go on; false means no.
   */
  const mayApply = ({ id: itemId, name: itemName }: Pick<BorrowItem, 'id' | 'name'>) =>
    mayOrderAnew({
      kind: 'deposit',
      things: [itemId],
      standingOf: id => standingOf({ id, itemName }),
      step: '借用',
      whileUnpaid: '，可在借用记录中查看',
    })

  const payment = usePayment('deposit', {
    order: ({ id, deposit }: Application) => ({ recordIdSystem: id, body: '物品借用支付押金', amount: deposit }),
    shownFen: ({ deposit }) => toFen(deposit),
    standing: standingOf,
    paysFor: ({ itemId }) => [itemId],
    closed: after.closed,
    waiting: unpaidHint,
    paid: after.paid,
    end: finish,
    putOff: after.putOff,
    cancelHint: unpaidHint,
  })
  return { payment, finish, mayApply }
}
