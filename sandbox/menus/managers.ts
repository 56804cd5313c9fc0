/*
 * Holds two flat lists of entries that `index.ts` hangs into the menus: `enterpriseHome` below the
 * only root of the `enterprise` tree, and `bondedZone` below the entry 保税专区 in the `2.0` home. The
 * lists limit access differently. Each entry of `enterpriseHome` names a role in `for`, whereas no
 * entry of `bondedZone` does. There, some entries have a `menuCode` instead, by which a page can
 * look them up.
 */
import type { MenuEntry } from '../kit/menu'
import { entry, page } from './entries'

/**
 * `as const` keeps the type of `for` as the literal `'manager'` instead of widening it to
 * `string`. `page` spreads the object into a new entry, so the entries that use this constant do
 * not share it.
 */
const manager = { for: 'manager' } as const
/**
 * Goes with the entries for deciding on applications, while `manager` goes with those for making
 * them: 公车申请 is for managers, 公车审核 for approvers. The role counts per enterprise: in the test, one
 * user is an approver in the first enterprise and is refused in the second.
 */
const approver = { for: 'approver' } as const

/**
 * The entries of the enterprise home; `resources/fixedAsset.ts` adds those for printing labels. Only users with the
 * entry 资产管理 can open an enterprise's asset by scanning its label; for an asset of the talent housing, they need 人才房资产.
 */
export const enterpriseHome: MenuEntry[] = [
  page('企业账单', 'bill', '/pages/enterprise/enterprise-bill/index', manager),
  page('企业充值', 'top-up', '/pages/enterprise/enterprise-charge/index', manager),
  page('电子发票', 'invoice', '/pages/enterprise/enterprise-invoice/index', manager),
  page('通行管理', 'door', '/pages/enterprise/pass-manage/index', manager),
  page('公车申请', 'official-car', '/pages/enterprise/apply-car/index', manager),
  page('公车审核', 'car-approval', '/pages/enterprise/apply-car/verify', approver),
  page('公车管理', 'fleet', '/pages/enterprise/manage-car/index', manager),
  page('场地证明', 'room-certificate', '/pages/enterprise/room-certificate/index', manager),
  page('公寓申请', 'hotel', '/pages/enterprise/apply-apartment/index', manager),
  page('公寓审核', 'approval', '/pages/enterprise/apply-apartment/records?pageType=1', approver),
  page('空调加时', 'air-conditioning', '/pages/enterprise/apply-air-overtime/index', manager),
  page('待审加时', 'paper-approval', '/pages/enterprise/apply-air-overtime/records?pageType=1', approver),
  page('装修申请', 'decoration', '/pages/enterprise/decoration/index', manager),
  page('资产管理', 'asset', '/pages/enterprise/asset-manage/records', manager),
  page('资产盘点', 'inventory', '/pages/enterprise/asset-inventory/records', manager),
  page('人才房资产', 'talent-room', '/pages/service/talent-asset/records', { for: 'housingKeeper' }),
  page('物资出库', 'goods-issue', '/pages/enterprise/goods-apply-manage/records', approver),
  page('放行审核', 'pass-approval', '/pages/enterprise/goods-pass/goods-verify-list', approver),
]

/** The entries of the bonded zone's home page. It shows only those that the user's role in the zone allows. */
export const bondedZone: MenuEntry[] = [
  entry('invitation_index', '访客邀约', 'invitation', '/pages/home/bonded/invitation/index'),
  entry('bonded_aduit_index', '访客审核', 'approval', '/pages/home/bonded/aduit/index'),
  entry('bonded_records_index', '访客记录', 'records', '/pages/home/bonded/records/index'),
  page('新增人员', 'certification', '/pages/home/bonded/personnel-management/index'),
  page('人员记录', 'staff', '/pages/home/bonded/personnel-management/records'),
  page('备案车辆', 'vehicle-filing', '/pages/home/bonded/registered-record/index'),
  page('已备案车辆', 'parking-place', '/pages/home/bonded/registered-record/list'),
  entry('registered-record_examine', '备案审核', 'paper-approval', '/pages/home/bonded/registered-record/examine'),
  page('预约车辆', 'parking', '/pages/home/bonded/reservation-car/index'),
  entry('reservation-car_examine', '预约审核', 'car-approval', '/pages/home/bonded/reservation-car/examine'),
  entry('waste_apply', '回收申请', 'waste', '/pages/home/bonded/waste/apply'),
  entry('waste_collect', '固废接单', 'goods-pass', '/pages/home/bonded/waste/collect'),
  entry('waste_manage', '固废管理', 'recycling', '/pages/home/bonded/waste/manage'),
]
