import type { AssetDraft, FixedAsset } from '@/api/fixedAsset'
import type { EnterpriseInfo } from '@/api/types'
import type { CodeLabel } from '@/common/codeTable'
import { toMicros } from '@/common/money'

export interface AssetStatus extends CodeLabel {
  key: number
}

export const assetStatuses: readonly AssetStatus[] = [
  { key: 0, label: '未使用', tone: '#f37b1d' },
  { key: 1, label: '使用中', tone: '#5ac725' },
  { key: 2, label: '已报废', tone: '#e54d42' },
  { key: 3, label: '已出售', tone: '#9c9c9c' },
]

export const statusOf = (statuses: readonly AssetStatus[], status: AssetDraft['status']) =>
  statuses.find(({ key }) => key === parseInt(String(status)))

/** Only an asset in use has a user and a using organisation. */
export const isInUse = ({ status }: Pick<AssetDraft, 'status'>) => Number(status) === 1

export const noPicture = './static/images/enterprise/goods-select.png'

/**
 * The total price in yuan, not rounded; empty if the price or the amount is null or no number. An empty text counts as
 * 0.
 */
export function totalPrice({ price, amount }: Pick<AssetDraft, 'price' | 'amount'>) {
  const total = price == null || amount == null ? NaN : (toMicros(price) * Number(amount)) / 1e6
  return Number.isNaN(total) ? '' : String(total)
}

type Membership = Pick<EnterpriseInfo, 'enterpriseId' | 'departmentId' | 'isAuthority' | 'isManager'>

/**
 * Whether the user is a manager of the asset's department, or of the whole enterprise (`isAuthority` 1). The department
 * counts only if the user has no membership for the whole enterprise.
 */
export function managesAsset(memberships: Membership[], asset: Pick<FixedAsset, 'enterpriseId' | 'departmentId'>) {
  const own = memberships.filter(({ enterpriseId }) => enterpriseId === asset.enterpriseId)
  const whole = own.filter(({ isAuthority }) => Number(isAuthority) === 1)
  const reaching = whole.length
    ? whole
    : own.filter(({ isAuthority, departmentId }) => Number(isAuthority) === 0 && departmentId === asset.departmentId)
  return reaching.some(({ isManager }) => Number(isManager) === 1)
}
