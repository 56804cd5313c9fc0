import { codeTable } from '@/common/codeTable'
import { useUserStore } from '@/store'

export const bookingStatus = codeTable(
  { 0: ['待审核', 'amber'], 1: ['已预定', 'green'], 2: ['已拒绝', 'red'] },
  { unknown: '未知' },
)
export const payState = codeTable({ 0: '待支付', 1: '已支付', 2: '无需支付' }, { unknown: '未知' })

/** Empty for an area that is not open to the user. */
export const areaNameOf = (areaId: string | null) =>
  useUserStore().areaList.find(({ id }) => id === areaId)?.areaName ?? ''
