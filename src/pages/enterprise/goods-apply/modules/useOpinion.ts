import { findAllList } from '@/api/approvalRecordApi'
import type { RequestOrder } from '@/api/requestOrder'
import { useRecord } from '@/components/loaded-view/useRecord'

/** The approver's opinion on an order, loaded whenever the order has loaded; empty if there is none. */
export function useOpinion(order: () => RequestOrder | null | undefined) {
  const records = useRecord(
    () => {
      const recordId = order()?.id
      return recordId ? findAllList({ recordId }) : undefined
    },
    { reloadsOn: order },
  )
  return {
    get text() {
      return records.value?.[0]?.content ?? ''
    },
    get isLost() {
      return records.state === 'failed'
    },
    reload: records.reload,
  }
}

export type Opinion = ReturnType<typeof useOpinion>
