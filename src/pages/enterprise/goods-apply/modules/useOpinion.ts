import { findAllList } from '@/api/approvalRecordApi'
import { useRecord } from '@/components/loaded-view/useRecord'

/** The approver's opinion on an order, loaded once the order's id is known; empty if there is none. */
export function useOpinion(orderId: () => string | undefined) {
  const records = useRecord(
    () => {
      const recordId = orderId()
      return recordId ? findAllList({ recordId }) : undefined
    },
    { reloadsOn: orderId },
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
