/*
 * Registers three menu trees, `2.0`, `3.0` and `enterprise`, by calling `menuTree` while the
 * module loads. It exports nothing, so it has to be imported for its effect, as the menu test
 * does. The constants `service`, `discover`, `user` and `elsewhere` are built once and handed to
 * both `2.0` and `3.0`, which differ in their home tab, so a change to one of these four reaches
 * both trees. The longer lists come from `services.ts` and `managers.ts`.
 */
import { menuTree, type MenuEntry } from '../kit/menu'
import { entry, link, page, section, tab } from './entries'
import { bondedZone, enterpriseHome } from './managers'
import { services } from './services'

/**
 * The nodes that the menus have from the start. The files in `sandbox/resources` add entries below them with
 * `menuEntry`. The codes mix "-" and "_", since the app looks the nodes up in exactly this spelling.
 */

const tabPage = (name: string, text: string, rest: Partial<MenuEntry>) => ({
  pagePath: `pages/tabBars/${name}`,
  text,
  ...rest,
})

/**
 * Wraps the groups from `services.ts` in one section. The home tab of `3.0` takes the same
 * `services` array, so codes such as `service-visit` occur twice in that tree, and a change to a
 * group shows in both places.
 */
const service = tabPage('service', '服务', { children: [section('service-list', '全部服务', services)] })

/**
 * The section starts with an empty `children` list, the default of `section`. That default is
 * evaluated anew for each call, so sections without entries do not share one array.
 */
const discover = tabPage('discover', '发现', { children: [section('discover-tab-list', '发现')] })

/**
 * Entries used twice: in the three sections of `user`, and in the flat list `replace-account_list`
 * of the `3.0` home. They are made with `page` and so have no `menuCode`; no `link` can point to
 * them until they get one.
 */
const own = {
  certification: page('企业认证', 'certification', '/pages/user/enterprise-certification/index'),
  enterprise: page('企业管理', 'enterprise', '/pages/enterprise/index', { for: 'manager' }),
  attendance: page('考勤记录', 'attendance', '/pages/user/attendance/records'),
  records: page('我的申请', 'records', '/pages/user/my-records/index'),
  coupons: page('我的卡券', 'coupon', '/pages/special-around/coupon/index'),
  points: page('我的积分', 'points', '/pages/user/rewards-points/index'),
  invoices: page('开具发票', 'invoice', '/pages/special-mall/invoice/index'),
  theme: page('定制主题', 'theme', '/pages/user/setting/color-theme'),
  complaint: page('投诉建议', 'complaint', '/pages/user/complain/index'),
  settings: page('设置', 'settings', '/pages/user/setting/index'),
}

/**
 * Three levels deep: the tab holds `moduleList`, which holds the three sections, which hold the
 * entries. The `3.0` tree gets this tab as well as its own account section, so a new personal
 * entry has to be added to both lists if it should appear in both.
 */
const user = tabPage('user', '我', {
  children: [
    section('moduleList', '我的', [
      section('user-identity', '身份', [own.certification, own.enterprise, own.attendance]),
      section('user-things', '我的', [own.records, own.coupons, own.points, own.invoices]),
      section('user-settings', '设置', [own.theme, own.complaint, own.settings]),
    ]),
  ],
})

/** Nodes that no menu shows, but that pages look up by their codes, for example to list the entries below them. */
const elsewhere = section(
  'elsewhere',
  '其他',
  [
    section('page_user_my-records', '我的申请', [
      page('访客邀请记录', 'visitor-invite', '/pages/pass/invite/records'),
      page('企业认证记录', 'certification', '/pages/user/enterprise-certification/index'),
      page('投诉建议记录', 'complaint', '/pages/user/complain/records'),
    ]),
    section('float-ball', '悬浮球'),
    section('to-invite', '访客邀请'),
  ],
  { hideType: 1 },
)

// The links carry only a code, so their target has to be a node with exactly that `menuCode`. For
// example, `link('parking-pay', …)` becomes a node with the code `to_parking-pay` that refers to
// the entry `parking-pay` in `services.ts`. Whoever renames that entry has to rename the link too.
// Only this tree hangs `bondedZone` below an entry.
menuTree('2.0', [
  tabPage('home', '首页', {
    children: [
      section('home-nav-bar', '快捷入口', [
        page('通行码', 'pass', '/pages/tabBars/pass', tab),
        link('parking-pay', '停车缴费', 'wallet'),
        link('canteen', '智慧食堂', 'canteen'),
        link('coffee', '咖啡吧', 'coffee'),
        link('surroundings', '周边导航', 'around'),
      ]),
      section('swiper', '轮播图'),
      section('notice', '通知公告'),
      section('grid', '常用服务', [
        link('visitor-invitation', '访客邀请', 'visitor-invite'),
        link('meeting', '会议室', 'meeting-room'),
        link('repair', '我要报修', 'repair'),
        link('parking-reservation', '车位预约', 'parking'),
        link('staff-club', '职工之家', 'gym'),
        link('clock-in', '考勤打卡', 'clock-in'),
        entry('home_bonded_index', '保税专区', 'bonded', '/pages/home/bonded/index', { children: bondedZone }),
        page('全部服务', 'all-services', '/pages/tabBars/service', tab),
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

// The last three entries of `replace-account_list` are copied with an `order` of 2000, 2001 and
// 2002. The spread makes new objects, so the ones that `user` shares through `own` stay without an
// `order`. Sections that need only an icon pass `[]` first, since `rest` is the fourth parameter.
menuTree('3.0', [
  tabPage('home', '首页', {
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
      section('tabBar_home-modules_replace-around', '服务', services),
      section('tabBars_home-modules_replace-account', '我的', [
        section('replace-account_top', '个人信息'),
        section('replace-account_mid', '商城订单', [
          section('special_mall_pendingPayment', '待付款', [], { icon: 'wallet' }),
          section('special_mall_delivered', '待发货', [], { icon: 'goods-apply' }),
          section('special_mall_waitSigned', '待收货', [], { icon: 'goods-pass' }),
          entry('special_mall_evaluation', '待评价', 'moment', '/pages/special-mall/evaluation/records'),
          section('special_mall_after_sales', '售后', [], { icon: 'after-sales' }),
        ]),
        section('replace-account_list', '更多', [
          page('通行码', 'pass', '/pages/tabBars/pass', tab),
          own.certification,
          own.enterprise,
          own.attendance,
          own.records,
          own.coupons,
          own.points,
          page('周边收藏', 'favourite', '/pages/special-around/provider/collection-records'),
          page('收货地址', 'address', '/pages/special-mall/address/address-manage'),
          own.invoices,
          page('我的账户', 'wallet', '/pages/special-mall/wallet/index'),
          ...[own.theme, own.complaint, own.settings].map((last, index) => ({ ...last, order: 2000 + index })),
        ]),
      ]),
    ],
  }),
  service,
  discover,
  user,
  elsewhere,
])

// This tree has a single root. The test reads it with an enterprise's id as a third argument to
// `menusOf`, and the same user sees 企业账单 for one enterprise but not for another.
menuTree('enterprise', [section('enterprise-home', '企业管理', enterpriseHome)])
