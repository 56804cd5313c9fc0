import { findPageList, type BorrowItemRecord } from '@/api/borrowItemRecord'
import { isCode } from '@/common/codeTable'
import { tellUser } from '@/common/modal'
import { toFen } from '@/common/money'
import { mayOrderAnew, standingBy } from '@/components/pay-sheet/doubts'
import { usePayment } from '@/components/pay-sheet/usePayment'
import { useUserStore } from '@/store'
import { owesDeposit } from './borrowing'

type Application = Pick<BorrowItemRecord, 'id' | 'itemName' | 'deposit'>

export const unpaidHint = '未支付押金的订单可在借用记录中继续支付'

/** The end of an application: `payment` takes its deposit, `finish` thanks for one that lacks nothing more. */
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

  async function recordOf({ id, itemName }: Pick<Application, 'id' | 'itemName'>) {
    const query = { areaId: session.areaid, keyword: itemName, pageNum: 1, pageSize: 100 }
    const { data } = await findPageList(query, { isBackground: true })
    return data?.data?.find(one => one.id === id)
  }
  const standingOf = (record: BorrowItemRecord | undefined) =>
    standingBy(record, { paid: ({ payStatus }) => isCode(payStatus, 2), unpaid: owesDeposit })

  /** Asked before another application for the same item. */
  const mayApply = (itemName: string) =>
    mayOrderAnew('deposit', async id => {
      const record = await recordOf({ id, itemName })
      return record && standingOf(record)
    })

  const payment = usePayment('deposit', {
    order: ({ id, deposit }: Application) => ({ recordIdSystem: id, body: '物品借用支付押金', amount: deposit }),
    shownFen: ({ deposit }) => toFen(deposit),
    standing: async application => standingOf(await recordOf(application)),
    closed: after.closed,
    waiting: unpaidHint,
    paid: after.paid,
    end: finish,
    unpaid: after.putOff,
    cancelHint: unpaidHint,
  })
  return { payment, finish, mayApply }
}
