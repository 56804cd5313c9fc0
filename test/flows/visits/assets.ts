import * as fixedAsset from '@/api/fixedAsset'
import * as inventory from '@/api/fixedAssetInventory'
import { hasInventory } from '@/api/fixedAssetInventoryDetail'
import { idOf } from '../../../sandbox/kit/ids'
import { first, firstPage, visits } from '../visit'

const modelId = idOf('fixed-asset/0')
const talentId = idOf('talent-asset/0')
const ticked = (name: string) => [{ name, checked: true }]

async function toPrint() {
  const { data } = await fixedAsset.findById({ modelId })
  return data ? [{ ...data, imageUrl: [], checked: true }] : []
}
const openLines = async () => (await hasInventory({ assetId: modelId, status: 0, phone: '' })).data ?? []

export default visits({
  '/pages/enterprise/asset-manage/records': [{ sees: 'YG0168' }, { taps: ['批量打印'] }],
  '/pages/enterprise/asset-manage/detail': { query: { pageType: 'scanCode', modelId }, sees: '财务信息' },
  '/pages/enterprise/asset-manage/index': [{ query: { optType: 'add' } }, { query: { optType: 'edit', modelId } }],
  '/pages/enterprise/asset-manage/move': { send: { 'channel2_asset-manage_move': modelId } },
  '/pages/enterprise/asset-manage/print': { send: async () => ({ 'channel2_asset-manage_print': await toPrint() }) },
  '/pages/enterprise/asset-manage/select-printer': { send: { 'channel2_asset-manage_select-printer': 'B50W-0612' } },
  '/pages/enterprise/asset-manage/select-department': {
    send: { 'channel2_asset-manage_select-department': ticked('研发部') },
  },
  '/pages/enterprise/asset-manage/select-duty': { send: { 'channel2_asset-manage_select-duty': ticked('林可') } },
  '/pages/enterprise/asset-manage/select-use-department': {
    send: { 'channel2_asset-manage_select-use-department': [] },
  },

  '/pages/service/talent-asset/detail': { query: { pageType: 'records', modelId: talentId }, sees: '实木双人床' },
  '/pages/service/talent-asset/index': { query: { optType: 'edit', modelId: talentId } },
  '/pages/service/talent-asset/move': { send: { 'channel2_talent-asset_move': talentId } },
  '/pages/service/talent-asset/print': { send: { 'channel2_talent-asset_print': [] } },
  '/pages/service/talent-asset/select-printer': { send: { 'channel2_talent-asset_select-printer': '' } },
  '/pages/service/talent-asset/select-department': { send: { 'channel2_talent-asset_select-department': [] } },
  '/pages/service/talent-asset/select-duty': { send: { 'channel2_talent-asset_select-duty': [] } },
  '/pages/service/talent-asset/select-use-department': { send: { 'channel2_talent-asset_select-use-department': [] } },

  '/pages/enterprise/asset-inventory/detail': {
    send: async ({ me, areaId, enterpriseId }) => ({
      'channel2_apply-detail:inventory': await first(
        inventory.findPageList({ ...firstPage, areaId, enterpriseId, phone: me.phone }),
        ({ status }) => status === 1,
      ),
    }),
  },
  '/pages/enterprise/asset-inventory/asset-list': { query: { id: idOf('asset-inventory/1') }, sees: '未盘点 16' },
  '/pages/enterprise/asset-inventory/inventory-list': {
    send: async () => ({ 'channel2_asset-manage_inventory-list': await openLines() }),
  },
  '/pages/enterprise/asset-inventory/inventory': {
    send: async () => ({ 'channel2_asset-inventory_asset-list': { data: await openLines(), pageType: 'asset-list' } }),
  },
})
