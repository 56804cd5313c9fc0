import { computed } from 'vue'
import { findDetailList, type WasteLine } from '@/api/bondedWasteDetail'
import * as wasteRecords from '@/api/bondedWasteRecords'
import { codeTable, isCode } from '@/common/codeTable'
import { useHandedRecord } from '@/components/loaded-view/useRecord'
import { useRecordOf } from '@/components/loaded-view/useRecordOf'
import { thenReplace } from '@/components/submit-form/ends'
import { usePage } from '@/platform'
import { useBondedStore } from '@/store'

const takenStates = {
  2: ['已接单', 'gold'],
  3: ['待回收', 'gold'],
  4: ['待核验', 'amber'],
  5: ['待出区', 'gold'],
  6: ['已出区', 'green'],
  7: ['核验不通过', 'red'],
  8: ['已拒单', 'red'],
} as const
export const orderStatus = codeTable({ ...takenStates, 1: ['待接单', 'amber'] })
export const managerStatus = codeTable({ ...takenStates, 1: ['已申请', 'amber'] })
export const stepName = codeTable({
  1: '提交申请',
  2: '接单',
  3: '确认接收',
  4: '申请装车',
  5: '核验通过',
  6: '已出区',
  7: '核验不通过',
  8: '拒单',
})

type Order = wasteRecords.WasteWorkOrder

export const hasStatus = (order: Order | null | undefined, ...codes: number[]) => isCode(order?.status, ...codes)
export const hasItems = (order: Order | null | undefined) => hasStatus(order, 3, 4, 5, 6, 7)

/** The fields that say who creates or changes an order: the user, and their company. */
export function actorFields(): wasteRecords.WasteHandler {
  const { userCode = '', trueName = '', telephone = '', companyId = '', companyName = '' } = useBondedStore().bondedInfo
  return {
    userCode,
    userName: trueName,
    userTelephone: telephone,
    collectCompanyId: companyId,
    collectCompanyName: companyName,
    createUserName: trueName,
  }
}

export const moveOrder = (sysId: string, status: string, note?: string) =>
  wasteRecords.updateStatus({ sysId, status, ...actorFields(), note })

/** The order that the opener has sent to this page, loaded anew, and the items of waste in it. */
export function useWorkOrder<Name extends 'channel2_waste_collect-detail' | 'channel2_waste_manage-detail'>(
  channel: Name,
) {
  const handed = useHandedRecord(channel)
  const sysId = computed(() => handed.value?.sysId ?? '')
  const order = useRecordOf(handed, () => wasteRecords.findById({ modelId: sysId.value }))
  const items = useRecordOf(order, shown => (hasItems(shown) ? findDetailList({ recordId: sysId.value }) : undefined))
  const storedLines = computed(() =>
    (items.value ?? []).map((item): WasteLine => ({
      name: item.wasteName ?? '',
      price: item.totalPrice ?? '',
      weight: item.wasteWeight ?? '',
      url: item.wasteImage ?? '',
    })),
  )
  return { handed, sysId, order, items, storedLines }
}

/**
 * For the option `end`: leads back to the list from which the order was opened. After a reload of the browser, that list
 * is gone: the one at `path` then opens in place of the order.
 */
export function backToList(path: Parameters<typeof thenReplace>[0]) {
  const page = usePage()
  const openList = thenReplace(path)
  return () => (page.isReloaded ? openList() : page.close())
}
