import { findAppAuthorityMenu } from '@/api/enterpriseUser'
import * as fixedAsset from '@/api/fixedAsset'
import * as talentFixedAsset from '@/api/talentFixedAsset'
import { tellUser } from '@/common/modal'
import { useUserStore } from '@/store'
import { assetStatuses, type AssetStatus } from './asset'

/**
 * What differs between the asset registers of an enterprise and of talent housing. The pages of both are built from the
 * components in this folder.
 */
export interface AssetRegister {
  api: typeof fixedAsset
  folder: '/pages/enterprise/asset-manage' | '/pages/service/talent-asset'
  channel: 'channel2_asset-manage' | 'channel2_talent-asset'
  statuses: readonly AssetStatus[]
  /**
   * Whether each enterprise keeps its own assets. The list and its filters then show only those of the current one, and
   * the form of an asset offers the names of the enterprise that owns it.
   */
  isScoped: boolean
}

export const enterpriseRegister: AssetRegister = {
  api: fixedAsset,
  folder: '/pages/enterprise/asset-manage',
  channel: 'channel2_asset-manage',
  statuses: assetStatuses,
  isScoped: true,
}

export const talentRegister: AssetRegister = {
  api: talentFixedAsset,
  folder: '/pages/service/talent-asset',
  channel: 'channel2_talent-asset',
  statuses: assetStatuses.slice(0, 3),
  isScoped: false,
}

export function currentOwner() {
  const { areaid, currentEnterpriseId } = useUserStore()
  return { areaId: areaid, enterpriseId: currentEnterpriseId }
}

export const listScope = ({ isScoped }: AssetRegister) => (isScoped ? currentOwner() : {})

/**
 * Whether the user may see the assets (`records`) or print their labels (`print`). The backend grants this by a menu
 * node with the path of that page.
 */
export async function isGranted({ folder }: AssetRegister, page: 'records' | 'print') {
  const { data } = await findAppAuthorityMenu({ ...currentOwner(), phone: useUserStore().userInfo.phone })
  return (data ?? []).some(({ pagePath }) => pagePath === `${folder}/${page}`)
}

export const denyPrinting = () =>
  tellUser({ title: '您没有打印权限', content: '如须使用打印功能，请联系管理员获取打印权限！' })
