import { menuTree, type MenuEntry } from './kit/menu'

/**
 * The frame of the menus. Features hang their own entries below these codes with `menuEntry`; a code is spelled
 * here as the app looks for it, "-" and "_" mixed.
 */

const page = (pagePath: string, text: string, rest: Partial<MenuEntry> = {}): MenuEntry => ({ pagePath, text, ...rest })
const section = (menuCode: string, text: string, children: MenuEntry[] = [], rest: Partial<MenuEntry> = {}): MenuEntry =>
  ({ menuCode, text, children, ...rest })
/** Stands for the entry with that code, wherever it hangs. */
const link = (referenceCode: string, text: string, icon: string): MenuEntry =>
  ({ menuCode: `to_${referenceCode}`, text, icon, referenceType: 1, referenceCode })

const service = page('pages/tabBars/service', '服务', {
  children: [section('service-list', '全部服务', [
    section('service-visit', '通行出行'),
    section('service-space', '空间预约'),
    section('service-life', '生活服务'),
    section('service-enterprise', '企业服务'),
    section('service-park', '园区政务'),
  ])],
})

const discover = page('pages/tabBars/discover', '发现', { children: [section('discover-tab-list', '发现')] })

const user = page('pages/tabBars/user', '我', {
  children: [section('moduleList', '我的', [
    section('user-identity', '身份', [
      page('/pages/user/enterprise-certification/index', '企业认证', { icon: 'certification' }),
      page('/pages/enterprise/index', '企业管理', { icon: 'room-certificate' }),
      page('/pages/user/attendance/records', '考勤记录', { icon: 'attendance' }),
    ]),
    section('user-things', '我的', [
      page('/pages/user/my-records/index', '我的申请', { icon: 'records' }),
      page('/pages/user/rewards-points/index', '我的积分', { icon: 'points' }),
    ]),
    section('user-settings', '设置', [
      page('/pages/user/setting/color-theme', '定制主题', { icon: 'theme' }),
      page('/pages/user/complain/index', '投诉建议', { icon: 'complaint' }),
      page('/pages/user/setting/index', '设置', { icon: 'settings' }),
    ]),
  ])],
})

/** Found from anywhere in the tree, shown by pages of their own. */
const elsewhere = section('elsewhere', '其他', [
  section('page_user_my-records', '我的申请'),
  section('float-ball', '悬浮球'),
  section('to-invite', '访客邀请'),
], { hideType: 1 })

menuTree('2.0', [
  page('pages/tabBars/home', '首页', {
    children: [
      section('home-nav-bar', '快捷入口'),
      section('swiper', '轮播图'),
      section('notice', '通知公告'),
      section('grid', '常用服务', [
        link('visitor-invitation', '访客邀请', 'visitor-invite'),
        link('meeting', '会议室', 'meeting-room'),
        link('repair', '我要报修', 'repair'),
        link('parking-reservation', '车位预约', 'parking'),
        link('staff-club', '职工之家', 'gym'),
        link('enterprise-bill', '企业账单', 'bill'),
        page('/pages/user/enterprise-certification/index', '企业认证', { icon: 'certification', order: 90 }),
        page('/pages/tabBars/service', '全部服务', { icon: 'all-services', jumpType: 3, order: 91 }),
      ]),
      section('activity-list', '最新活动'),
      section('home-news-list', '新闻动态'),
    ],
  }),
  service, discover, user, elsewhere,
])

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
      section('tabBar_home-modules_replace-around', '服务'),
      section('tabBars_home-modules_replace-account', '我的', [
        section('replace-account_top', '个人信息'),
        section('replace-account_mid', '我的订单'),
        section('replace-account_list', '更多', [
          page('/pages/user/enterprise-certification/index', '企业认证', { icon: 'certification' }),
          page('/pages/user/rewards-points/index', '我的积分', { icon: 'points' }),
          page('/pages/user/setting/index', '设置', { icon: 'settings' }),
        ]),
      ]),
    ],
  }),
  service, discover, user, elsewhere,
])
