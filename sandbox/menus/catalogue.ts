import { menuList } from '@/pages/zone/special-test/modules/menuList'
import { entry, gated, link, page, section } from './entries'

/** The codes under which the park keeps the lists and texts of its services. */
export const serviceCodes = {
  financing: '1101',
  policies: '1102',
  talents: '1103',
  patents: '1104',
  advisers: '1105',
  incubator: '1201',
  housing: '1202',
  registration: '1203',
  terms: '1204',
  fees: '1205',
  about: '1206',
  incubatorResults: '1207',
}

type Layout = 'list-menu' | 'list-menu-button' | 'html-page' | 'html-button'

const service = (name: keyof typeof serviceCodes, text: string, icon: string, layout: Layout, serviceType?: string) =>
  entry(`catalogue-${name}`, text, icon, `/pages/service/optional-page/${layout}`, {
    serviceCode: serviceCodes[name],
    serviceType: serviceType ?? null,
    ...(layout.endsWith('button') && gated),
  })

/** The first entries of the group 产业服务 on the service tab: what the park offers its enterprises. */
export const catalogue = [
  service('financing', '投融资', 'finance', 'list-menu', '10'),
  service('policies', '政策服务', 'policy', 'list-menu-button', '11'),
  service('talents', '人才服务', 'talent', 'list-menu-button', '12'),
  entry('catalogue-growth', '企业成长', 'incubator', '/pages/service/node-menu/submenuList', {
    children: [
      section('catalogue-founding', '初创起步', [
        service('incubator', '孵化器', 'incubator', 'html-button', '14'),
        service('registration', '工商注册', 'form', 'html-button', '13'),
        link('shared-office', '共享办公', 'shared-office'),
        link('catalogue-financing', '投融资', 'finance'),
      ]),
      section('catalogue-advice', '专业服务', [
        service('patents', '知识产权', 'room-certificate', 'list-menu', '15'),
        service('advisers', '财税法务', 'invoice', 'list-menu-button', '17'),
        link('catalogue-policies', '政策服务', 'policy'),
      ]),
      section('catalogue-people', '引才留才', [
        service('housing', '安居补贴', 'talent-room', 'html-button', '12'),
        link('catalogue-talents', '人才服务', 'talent'),
      ]),
    ],
  }),
  entry('catalogue-settling', '入驻指南', 'help', '/pages/service/node-menu/submenu', {
    children: [
      service('about', '园区概况', 'park', 'html-page'),
      service('terms', '入驻条件', 'policy', 'html-page'),
      service('fees', '收费标准', 'bill', 'html-page'),
      page('申请入驻', 'park-service', '/pages/home/about-park/settled-area'),
      link('site-selection', '选址服务', 'site-selection'),
      link('reserve-land', '储备用地', 'land'),
    ],
  }),
]

const guideIcons = ['decoration', 'goods-pass', 'help', 'official-car', 'epidemic', 'messages']

/**
 * The handbook, with an entry for each guide in the app's `menuList`. Each entry has the guide's `id`, by which its
 * page finds the guide. The last entry is the park's own: its page shows the text of its `serviceCode`.
 */
export const handbook = entry('handbook', '园区手册', 'records', '/pages/zone/special-test/subMenu', {
  children: [
    ...menuList
      .flatMap(({ children = [] }) => children)
      .map(({ id, text }, index) =>
        entry(`handbook-${index}`, text, guideIcons[index], '/pages/zone/special-test/index', { id }),
      ),
    entry('handbook-about', '园区概况', 'park', '/pages/zone/special-test/index', { serviceCode: serviceCodes.about }),
  ],
})
