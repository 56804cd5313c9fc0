import type { FixedAsset } from '@/api/fixedAsset'
import type { InventoryTask } from '@/api/fixedAssetInventory'
import type { InventoryLine } from '@/api/fixedAssetInventoryDetail'
import type { StoredFile } from '../files'

export interface TickedName {
  name: string
  checked: boolean
}

type AssetToPrint = Omit<FixedAsset, 'imageUrl'> & { imageUrl: StoredFile[]; checked: boolean }

interface InventoryCount {
  data: InventoryLine[]
  /** The page on which the user has chosen these lines of the inventory. */
  pageType: 'asset-list' | 'inventory-list'
}

declare module '@/platform/messages' {
  interface PageMessages {
    'channel2_asset-manage_select-department': TickedName[]
    'channel2_asset-manage_select-duty': TickedName[]
    'channel2_asset-manage_select-use-department': TickedName[]
    'channel2_asset-manage_print': AssetToPrint[]
    /** The asset's id. */
    'channel2_asset-manage_move': string
    /** The name of the connected printer, which may have been switched off since; empty if there is none. */
    'channel2_asset-manage_select-printer': string
    'channel2_asset-manage_inventory-list': InventoryLine[]

    'channel2_talent-asset_select-department': TickedName[]
    'channel2_talent-asset_select-duty': TickedName[]
    'channel2_talent-asset_select-use-department': TickedName[]
    'channel2_talent-asset_print': AssetToPrint[]
    'channel2_talent-asset_move': string
    'channel2_talent-asset_select-printer': string

    selectDepartment: TickedName[]
    selectDuty: TickedName[]
    selectUseDepartment: TickedName[]
    /** The name of the printer that the user has just connected. */
    resultData: string

    'channel2_apply-detail:inventory': InventoryTask
    'channel2_asset-inventory_asset-list': InventoryCount
  }

  interface AppEvents {
    /** An asset was saved. `isNew` is false if it was only edited or transferred. */
    reloadAssetManageRecord: { isNew: boolean }
    reloadAssetManageDetailInventory: undefined
    reloadAssetInventoryDetail: undefined
  }
}
