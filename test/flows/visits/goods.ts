import * as borrowItemRecord from '@/api/borrowItemRecord'
import * as inventoryManager from '@/api/inventoryManager'
import * as releasePlan from '@/api/releasePlan'
import * as requestOrder from '@/api/requestOrder'
import { first, firstPage, visits, type Opener } from '../visit'

const order = ({ me, areaId, enterpriseId }: Opener, verifyStatus: number) =>
  first(requestOrder.findPageList({ ...firstPage, areaId, enterpriseId, phone: me.phone, verifyStatus }))

const lines = async (opener: Opener) => (await order(opener, 0)).detailList ?? []

const plan = ({ enterpriseId }: Opener, approveStatus: number) =>
  first(releasePlan.list({ ...firstPage, enterpriseId, approveStatus }))

const search = { keyword: '', materialTypeName: '', materialName: '', brand: '', model: '', departmentId: '' }
const stockItem = ({ areaId, enterpriseId }: Opener) =>
  first(
    inventoryManager.findPageList({ ...firstPage, ...search, areaId, enterpriseId, noMaterialIds: [], isAvailable: 1 }),
  )

export default visits({
  '/pages/enterprise/goods-apply/index': {
    query: async opener => ({ id: (await order(opener, 4)).id }),
    sees: '提交审核',
  },
  '/pages/enterprise/goods-apply/detail': [1, 4].map(status => ({
    send: async opener => ({ 'channel2_apply-detail': await order(opener, status) }),
    sees: '审批意见',
  })),
  '/pages/enterprise/goods-apply/select-items': {
    send: async opener => ({ 'select-items': await lines(opener) }),
    sees: '中性笔',
  },
  '/pages/enterprise/goods-apply/item-list': {
    send: { 'item-list': { type: 'add', detailList: [] } },
    taps: ['A4 复印纸'],
  },
  '/pages/enterprise/goods-apply/item-detail': {
    query: async opener => ({ saveType: 'add', selectItem: JSON.stringify(await stockItem(opener)) }),
    sees: '库存数量',
  },
  '/pages/enterprise/goods-apply-manage/detail': [
    {
      query: { pageType: 'records' },
      send: async opener => ({ 'channel2_goods-apply-manage_detail': await order(opener, 0) }),
      sees: '审核信息',
    },
    { query: async opener => ({ pageType: 'scanCode', modelId: (await order(opener, 2)).id }), sees: '本次出库数量' },
  ],
  '/pages/enterprise/goods-borrow/detail': {
    send: async ({ areaId }) => ({
      'channel2_goods-borrow_detail': await first(borrowItemRecord.findPageList({ ...firstPage, areaId, keyword: '' })),
    }),
  },
  '/pages/enterprise/goods-pass/detail': {
    send: async opener => ({ 'key-2-goods-pass-detail': await plan(opener, 2) }),
  },
  '/pages/home/goods-pass/detail': { send: async opener => ({ 'channel2_goods-pass_detail': await plan(opener, 3) }) },
  '/pages/enterprise/goods-pass/verify-submit': {
    send: async opener => ({ 'channel2_goods-pass_verify-submit': await plan(opener, 0) }),
    sees: '申请附件',
  },
})
