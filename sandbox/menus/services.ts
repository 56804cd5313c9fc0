/*
 * Builds `services`, the list of groups that `index.ts` puts on the service tab and into the `3.0`
 * home. Most entries here are made with `entry`, because their codes are what the links in
 * `index.ts` refer to; renaming a code breaks such a link. Further fields arrive through the last
 * argument: `gated`, `portalTab`, a role in `for`, or `children`. For example, 通行码 ends up with
 * `jumpType: 3`, one area and `order: 0`. The constants before `services` are lists and entries
 * that hang below the housing entries, some of them in several places.
 */
import { areaIds } from '../people'
import { catalogue, handbook } from './catalogue'
import { entry, gated, group, page, tab } from './entries'

/**
 * For the entries that open 通行 and 发现. In the classic home, these two are tabs. The portal's tab bar lacks them, so
 * only the area with the portal shows the entries.
 */
const portalTab = { ...tab, areas: [areaIds.xincheng] }
/**
 * Used for three entries of the group 管理审批. Every entry of that group names a role, so a user with
 * none of these roles does not see the heading either, which the test checks with `people.chen`.
 * An entry added there without `for` would make the heading appear for everybody.
 */
const approver = { for: 'approver' } as const

/**
 * The children of 公寓缴费, which has a page of its own as well. The last one is written out as an
 * object because `entry` and `page` both demand a `pagePath`, and 月卡办理 has none, only a
 * `jumpType`.
 */
const apartment = [
  page('账单缴费', 'bill', '/pages/service/apartment-bind/charge-record'),
  page('账单开票', 'invoice', '/pages/service/apartment-bind/billing-record'),
  page('开票历史', 'history', '/pages/service/apartment-bind/invoice-record'),
  page('绑定记录', 'records', '/pages/service/apartment-bind/bind-record'),
  page('解约申请', 'contract-end', '/pages/service/apartment-bind/apply-record'),
  { menuCode: 'month-card', text: '月卡办理', icon: 'parking-place', jumpType: 4 },
]

/**
 * One object in three places: in `talentRoom`, directly in the group 人才安居, and below 人才优待码. It has
 * no `menuCode`, so the repetition gives no code that stands for several nodes. Giving it one
 * would change that, and code that alters the object in one place alters it in all three.
 */
const viewing = page('预约看房', 'house-viewing', '/pages/service/talent-reserve-look/index')
/**
 * Stands in the same three places as `viewing`, and right after it each time, so the two change
 * together.
 */
const declaring = page('自主申报', 'house-declare', '/pages/home/talent-room/declare/index')
/**
 * Stands only below 人才房 and 人才优待码, not in the group itself. Users therefore reach it through one
 * of these two entries, not from the list of services directly.
 */
const workOrders = page('查询工单', 'repair', '/pages/service/telent-work-order/index')
/**
 * The children of 人才房. 人才优待码 offers the last three of these as well, but lists them itself, so an
 * entry added here does not appear there. That entry also combines two sources: `...gated` gives
 * it `authType: 1`, and `children` is added beside it.
 */
const talentRoom = [
  page('我的房间', 'talent-room', '/pages/service/talent-room-binding/records'),
  page('房间资产', 'asset', '/pages/service/talent-room-binding/roomRecords'),
  viewing,
  declaring,
  workOrders,
]

/** The groups of services on the tab 服务, in the classic home as well as in the portal. */
export const services = [
  group('service-visit', '通行出行', 'vehicle-filing', [
    entry('door-code', '通行码', 'pass', '/pages/tabBars/pass', { ...portalTab, order: 0 }),
    entry('park-invitation', '来访预约', 'invitation', '/pages/service/visitor-invitation/index', gated),
    entry('bonded-visit', '保税区来访', 'bonded', '/pages/home/bonded/apply-for/index'),
    entry('parking-reservation', '车位预约', 'parking', '/pages/enterprise/reserve-parking/index', gated),
    entry('parking-places', '车位查询', 'parking-place', '/pages/home/search-parking/index'),
    entry('parking-pay', '停车缴费', 'wallet', '/pages/service/parking-pay/index'),
    entry('parking-fee', '临停缴费', 'parking-fee', '/pages/home/search-parking/car-pay'),
    entry('yard-navigation', '车场导航', 'map', '/pages/service/yardNavigation/index'),
    entry('charge', '扫码充电', 'charge', '/pages/service/scan/index'),
    entry('ferry-discount', '船票优惠', 'ferry', '/pages/service/shipping-discount/index', gated),
  ]),
  group('service-manage', '管理审批', 'approval', [
    entry('enterprise-manage', '企业管理', 'enterprise', '/pages/enterprise/index', { for: 'manager' }),
    page('公车审核', 'car-approval', '/pages/enterprise/apply-car/verify', approver),
    page('放行审核', 'pass-approval', '/pages/enterprise/goods-pass/goods-verify-list', approver),
    page('物资出库', 'goods-issue', '/pages/enterprise/goods-apply-manage/records', approver),
    page('会议室审核', 'meeting-approval', '/pages/enterprise/meeting/verify', { for: 'meetingApprover' }),
    page('场馆管理', 'gym', '/pages/enterprise/gym-reservation-manage/menu', { for: 'clubManager' }),
    page('人才房资产', 'asset', '/pages/service/talent-asset/records', { for: 'housingKeeper' }),
  ]),
  group('service-space', '空间预约', 'venue', [
    entry('meeting', '会议室', 'meeting-room', '/pages/enterprise/meeting/index', gated),
    entry('venue', '场地预订', 'venue', '/pages/enterprise/reserve-room/index', gated),
    entry('staff-club', '职工之家', 'gym', '/pages/enterprise/gym-reservation/gym-list', gated),
    entry('park-venue', '公园预订', 'park', '/pages/service/park-reservation/index'),
    entry('shared-office', '共享办公', 'shared-office', '/pages/service/space-booking/index'),
    entry('common-resource', '公共资源', 'common-resource', '/pages/service/common-resource/index'),
  ]),
  group('service-property', '物业服务', 'repair', [
    entry('repair', '我要报修', 'repair', '/pages/service/repair-report/index', gated),
    entry('incident', '我要报事', 'report', '/pages/service/normal-report/index'),
    entry('goods-borrow', '物品借用', 'goods-borrow', '/pages/enterprise/goods-borrow/index', gated),
    entry('own-goods-pass', '个人放行', 'goods-pass', '/pages/home/goods-pass/index'),
  ]),
  group('service-enterprise', '企业办公', 'enterprise', [
    entry('clock-in', '考勤打卡', 'clock-in', '/pages/service/clockingIn/index', gated),
    entry('official-car', '公车申请', 'official-car', '/pages/enterprise/apply-car/index', gated),
    entry('goods-apply', '物资申请', 'goods-apply', '/pages/enterprise/goods-apply/records', gated),
    entry('goods-pass', '物品放行', 'goods-pass', '/pages/enterprise/goods-pass/index', gated),
    entry('apply-apartment', '公寓申请', 'hotel', '/pages/enterprise/apply-apartment/index', gated),
    entry('enterprise-bill', '企业账单', 'bill', '/pages/enterprise/enterprise-bill/index', { for: 'manager' }),
  ]),
  group('service-life', '生活服务', 'coffee', [
    entry('canteen', '智慧食堂', 'canteen', '/pages/service/intelligent-restaurant/vardo-restaurant'),
    entry('coffee', '咖啡吧', 'coffee', '/pages/home/coffee/index'),
    entry('surroundings', '周边导航', 'around', '/pages/service/navigation/index'),
    entry('around', '周边商家', 'mall', '/pages/special-around/index'),
    entry('hong-kong', '港味服务', 'hong-kong', '/pages/hong-kong/index'),
  ]),
  group('service-housing', '人才安居', 'talent-room', [
    entry('apartment-bind', '公寓缴费', 'apartment', '/pages/service/apartment-bind/index', { children: apartment }),
    entry('talent-room-binding', '人才房', 'talent-room', '/pages/service/talent-room-binding/index', {
      children: talentRoom,
    }),
    viewing,
    declaring,
    entry('talent-code', '人才优待码', 'talent', '/pages/service/talent-preferential-code/index', {
      ...gated,
      children: [viewing, declaring, workOrders],
    }),
  ]),
  group('service-park', '产业服务', 'park-service', [
    ...catalogue,
    entry('settle-in', '入驻园区', 'park-service', '/pages/home/about-park/settled-area'),
    entry('site-selection', '选址服务', 'site-selection', '/pages/service/location-service/index'),
    entry('reserve-land', '储备用地', 'land', '/pages/service/address-navigation/index'),
  ]),
  group('service-news', '资讯活动', 'news', [
    entry('discover', '发现', 'discover', '/pages/tabBars/discover', portalTab),
    entry('news', '新闻动态', 'news', '/pages/home/news/index'),
    entry('ov-trend', 'Orvane动态', 'notice', '/pages/home/ov-trend/index'),
    entry('safe-study', '安全教育', 'safety', '/pages/safe-study/index'),
  ]),
  group('service-more', '更多', 'all-services', [
    handbook,
    entry('test-page', '测试页面', 'help', '/pages/home/test/index', { for: 'parkAdmin' }),
  ]),
]
