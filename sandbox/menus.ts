/*
 * Builds the menu trees for '2.0' and '3.0' and hands them to `menuTree` as soon as the module is
 * imported. Small builders turn short argument lists into `MenuEntry` objects, and constants for
 * the service, discover and user tabs and for the hidden rest are put together from them. Both
 * trees receive the very same constant objects, so an edit to one of these reaches both; just the
 * home page is written out separately for each. The builders and constants have to stand above the
 * two calls, since the module runs from top to bottom.
 */
import { menuTree, type MenuEntry } from './kit/menu'

/**
 * The frame of the menus. Features hang their own entries below these codes with `menuEntry`; a code is spelled
 * here as the app looks for it, "-" and "_" mixed.
 */

const page = (pagePath: string, text: string, rest: Partial<MenuEntry> = {}): MenuEntry => ({ pagePath, text, ...rest })
/**
 * A group has a code but no path of its own. `children` is a new empty list for each call that
 * leaves it out, so groups such as `section('swiper', '轮播图')` are empty slots that do not share a
 * list. `rest` is spread last and therefore wins over the other arguments.
 */
const section = (
  menuCode: string,
  text: string,
  children: MenuEntry[] = [],
  rest: Partial<MenuEntry> = {},
): MenuEntry => ({ menuCode, text, children, ...rest })
/** Stands for the entry with that code, wherever it hangs. */
const link = (referenceCode: string, text: string, icon: string): MenuEntry => ({
  menuCode: `to_${referenceCode}`,
  text,
  icon,
  referenceType: 1,
  referenceCode,
})

/**
 * Unlike `page`, this takes a code as well as a path, which lets `link` refer to it:
 * `link('canteen', …)` becomes `to_canteen` with the `referenceCode` "canteen" and carries no path
 * itself. Whoever renames a code here must rename it in the links too.
 */
const entry = (
  menuCode: string,
  text: string,
  icon: string,
  pagePath: string,
  rest: Partial<MenuEntry> = {},
): MenuEntry => ({ menuCode, text, icon, pagePath, ...rest })
/**
 * Passed as `rest`, so its field is copied into the entry. Links to such an entry do not repeat
 * it: `meeting` has the `authType`, `to_meeting` has none.
 */
const gated = { authType: 1 }

/** A feature that hangs an entry with the same code below the same group takes the place of the one here. */
const service = page('pages/tabBars/service', '服务', {
  children: [
    section('service-list', '全部服务', [
      section(
        'service-visit',
        '通行出行',
        [
          entry('parking-reservation', '车位预约', 'parking', '/pages/enterprise/reserve-parking/index', gated),
          entry('parking-pay', '停车缴费', 'wallet', '/pages/service/parking-pay/index'),
          entry('ferry-discount', '船票优惠', 'ferry', '/pages/service/shipping-discount/index', gated),
          entry('yard-navigation', '车场导航', 'map', '/pages/service/yardNavigation/index'),
          entry('surroundings', '周边服务', 'around', '/pages/service/navigation/index'),
        ],
        { icon: 'vehicle-filing' },
      ),
      section(
        'service-space',
        '空间预约',
        [
          entry('meeting', '会议室', 'meeting-room', '/pages/enterprise/meeting/index', gated),
          entry('venue', '场地预订', 'venue', '/pages/enterprise/reserve-room/index', gated),
          entry('shared-office', '共享办公', 'shared-office', '/pages/service/space-booking/index'),
          entry('common-resource', '公共资源', 'common-resource', '/pages/service/common-resource/index'),
        ],
        { icon: 'venue' },
      ),
      section(
        'service-life',
        '生活服务',
        [
          entry('repair', '我要报修', 'repair', '/pages/service/repair-report/index', gated),
          entry('incident', '我要报事', 'report', '/pages/service/normal-report/index'),
          entry('staff-club', '职工之家', 'gym', '/pages/enterprise/gym-reservation/gym-list', gated),
          entry('canteen', '智慧食堂', 'canteen', '/pages/service/intelligent-restaurant/vardo-restaurant'),
          entry('coffee', '咖啡吧', 'coffee', '/pages/home/coffee/index'),
          entry('apartment', '公寓缴费', 'apartment', '/pages/service/apartment-bind/index'),
          entry('talent-room', '人才房', 'talent-room', '/pages/service/talent-room-binding/index'),
          entry('charge', '扫码充电', 'charge', '/pages/service/scan/index'),
        ],
        { icon: 'coffee' },
      ),
      section(
        'service-enterprise',
        '企业服务',
        [
          entry('enterprise-bill', '企业账单', 'bill', '/pages/enterprise/enterprise-bill/index', gated),
          entry('official-car', '公车申请', 'official-car', '/pages/enterprise/apply-car/index', gated),
          entry('goods-apply', '物资申请', 'goods-apply', '/pages/enterprise/goods-apply/index', gated),
          entry('goods-pass', '物品放行', 'goods-pass', '/pages/enterprise/goods-pass/index', gated),
        ],
        { icon: 'finance' },
      ),
      section(
        'service-park',
        '园区政务',
        [
          entry('settle-in', '入驻园区', 'park-service', '/pages/home/about-park/settled-area'),
          entry('site-selection', '选址服务', 'site-selection', '/pages/service/location-service/index'),
          entry('policy', '政策服务', 'policy', '/pages/service/optional-form/policy-service'),
          entry('talent', '人才服务', 'talent', '/pages/service/optional-form/talent-service'),
        ],
        { icon: 'park-service' },
      ),
    ]),
  ],
})

/**
 * The list is empty here and waits for entries from features. Like the other tab pages at the top
 * level, this one has a path without a leading slash, while the entries inside the tabs write
 * theirs with one.
 */
const discover = page('pages/tabBars/discover', '发现', { children: [section('discover-tab-list', '发现')] })

/**
 * These pages are used twice: the user tab picks them by key, and the '3.0' account list spreads
 * them all in the order written here. A page added to this object therefore turns up in that list
 * by itself, but on the user tab only once it is named there. The keys never become part of the
 * menu.
 */
const own = {
  certification: page('/pages/user/enterprise-certification/index', '企业认证', { icon: 'certification' }),
  attendance: page('/pages/user/attendance/records', '考勤记录', { icon: 'attendance' }),
  records: page('/pages/user/my-records/index', '我的申请', { icon: 'records' }),
  points: page('/pages/user/rewards-points/index', '我的积分', { icon: 'points' }),
  theme: page('/pages/user/setting/color-theme', '定制主题', { icon: 'theme' }),
  complaint: page('/pages/user/complain/index', '投诉建议', { icon: 'complaint' }),
  settings: page('/pages/user/setting/index', '设置', { icon: 'settings' }),
}

/**
 * The page 企业管理 is written inline instead of in `own`, which keeps it out of the '3.0' account
 * list.
 */
const user = page('pages/tabBars/user', '我', {
  children: [
    section('moduleList', '我的', [
      section('user-identity', '身份', [
        own.certification,
        page('/pages/enterprise/index', '企业管理', { icon: 'room-certificate' }),
        own.attendance,
      ]),
      section('user-things', '我的', [own.records, own.points]),
      section('user-settings', '设置', [own.theme, own.complaint, own.settings]),
    ]),
  ],
})

/** Found from anywhere in the tree, shown by pages of their own. */
const elsewhere = section(
  'elsewhere',
  '其他',
  [
    section('page_user_my-records', '我的申请', [
      page('/pages/pass/invite/records', '访客邀请记录', { icon: 'visitor-invite' }),
      page('/pages/user/enterprise-certification/index', '企业认证记录', { icon: 'certification' }),
      page('/pages/user/complain/records', '投诉建议记录', { icon: 'complaint' }),
    ]),
    section('float-ball', '悬浮球'),
    section('to-invite', '访客邀请'),
  ],
  { hideType: 1 },
)

// Most shortcuts on this home page are links, so their paths are kept in one place, the service
// tab. `link` derives its `menuCode` from the target, so linking the same target twice would give
// two entries with one code. The two pages under `/pages/tabBars/` carry `jumpType: 3`, which no
// other entry here has.
menuTree('2.0', [
  page('pages/tabBars/home', '首页', {
    children: [
      section('home-nav-bar', '快捷入口', [
        page('/pages/tabBars/pass', '通行码', { icon: 'pass', jumpType: 3 }),
        link('parking-pay', '停车缴费', 'wallet'),
        link('canteen', '智慧食堂', 'canteen'),
        link('coffee', '咖啡吧', 'coffee'),
        link('surroundings', '周边服务', 'around'),
      ]),
      section('swiper', '轮播图'),
      section('notice', '通知公告'),
      section('grid', '常用服务', [
        link('visitor-invitation', '访客邀请', 'visitor-invite'),
        link('meeting', '会议室', 'meeting-room'),
        link('repair', '我要报修', 'repair'),
        link('parking-reservation', '车位预约', 'parking'),
        link('staff-club', '职工之家', 'gym'),
        link('enterprise-bill', '企业账单', 'bill'),
        entry('home_bonded_index', '保税专区', 'bonded', '/pages/home/bonded/index'),
        page('/pages/tabBars/service', '全部服务', { icon: 'all-services', jumpType: 3 }),
      ]),
      section('activity-list', '最新活动'),
      section('home-news-list', '新闻动态'),
    ],
  }),
  service,
  discover,
  user,
  elsewhere,
])

// Here the home page holds whole tabs as sections. The one for services reuses the group list of
// `service-list`, found as the first child of `service`, so that section must stay first. It is
// the same array and not a copy: `service-visit` and its siblings stand in this tree twice, once
// here and once below `service`. The order entry 待评价 is a `page` because it has a path, and gets
// its code through `rest`, whereas its siblings have just codes.
menuTree('3.0', [
  page('pages/tabBars/home', '首页', {
    children: [
      section('tabBars_home-modules_replace-home', '主页', [
        section('replace-home_swiper', '轮播图'),
        section('replace-home_leftOneRightTwo', '专区', [
          section('four-pannel_gwfw', '港味服务'),
          section('four-pannel_spxw', '视频新闻'),
          section('four-pannel_zbfw', '周边服务'),
          section('four-pannel_aqjy', '安全教育'),
        ]),
        section('replace-home_news', '新闻'),
        section('replace-home_float_icon', '悬浮图标'),
      ]),
      section('tabBars_home-modules_replace-moment', '圈子', [
        section('replace-moment_hot', '最热'),
        section('replace-moment_topic', '话题'),
        section('replace-moment_activity', '活动'),
      ]),
      section('tabBars_home-modules_replace-mall', '商城'),
      section('tabBar_home-modules_replace-around', '服务', service.children![0].children),
      section('tabBars_home-modules_replace-account', '我的', [
        section('replace-account_top', '个人信息'),
        section('replace-account_mid', '商城订单', [
          section('special_mall_pendingPayment', '待付款', [], { icon: 'wallet' }),
          section('special_mall_delivered', '待发货', [], { icon: 'goods-apply' }),
          section('special_mall_waitSigned', '待收货', [], { icon: 'goods-pass' }),
          page('/pages/special-mall/evaluation/records', '待评价', {
            icon: 'moment',
            menuCode: 'special_mall_evaluation',
          }),
          section('special_mall_after_sales', '售后', [], { icon: 'after-sales' }),
        ]),
        section('replace-account_list', '更多', [
          page('/pages/special-around/provider/collection-records', '我的收藏', { icon: 'favourite' }),
          ...Object.values(own),
        ]),
      ]),
    ],
  }),
  service,
  discover,
  user,
  elsewhere,
])
