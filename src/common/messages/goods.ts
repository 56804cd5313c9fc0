/*
 * Types the messages and app events about request orders, borrowed items and release plans. Where
 * order lines are edited, a literal `type` or `saveType` tells adding from editing.
 */
import type { BorrowItemRecord } from '@/api/borrowItemRecord'
import type { ListedReleasePlan } from '@/api/releasePlan'
import type { RequestOrder, RequestOrderLine } from '@/api/requestOrder'

declare module '@/platform/messages' {
  interface PageMessages {
    'channel2_apply-detail': RequestOrder
    'channel2_goods-apply-manage_detail': RequestOrder
    'select-items': RequestOrderLine[]
    'item-list': { type: 'add'; detailList: RequestOrderLine[] }
    'item-detail': { saveType: 'edit'; selectItem: RequestOrderLine; detailList: RequestOrderLine[] }
    'channel2_goods-borrow_detail': BorrowItemRecord
    'key-2-goods-pass-detail': ListedReleasePlan
    'channel2_goods-pass_detail': ListedReleasePlan
    'channel2_goods-pass_verify-submit': ListedReleasePlan
  }

  interface AppEvents {
    /**
     * Additions and edits share this event, so a listener must look at `type` before it uses the
     * line.
     */
    reloadSelectItems: { type: 'add' | 'edit'; data: RequestOrderLine }
    reloadDetailList: RequestOrderLine[]
  }
}
