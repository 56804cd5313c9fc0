/*
 * Fills the news tab: it adds older articles to the announcements, serves a page about the group
 * and registers the menu that leads to them. The articles join a collection owned by another
 * module, so they are listed together with the ones defined there.
 */
import { html } from 'hono/html'
import { article, articlePage, at, menuEntry } from '../kit'
import { site } from '../kit/site'
import { serviceCodes } from '../menus/catalogue'
import { announcements, news } from './announcementSamples'

// Older news, so that the app's list of news has a second page to load.
announcements.addSamples(() => [
  news(
    '地下车库新增四十个充电桩',
    'electric-plug automobile',
    at(-13, '10:30'),
    '新桩集中在 2 号楼 B2，夜间充电按谷电计价。',
  ),
  news('共享书房开放，藏书三千册', 'books', at(-16, '09:00'), '书房在 1 号楼二层，凭通行码一次可借三本。'),
  news('园区篮球联赛落幕', 'basketball trophy', at(-20, '18:00'), '十六支球队打了一个月，北辰新能源队夺冠。'),
  news('屋顶菜园迎来第一次收获', 'carrot leafy-green', at(-24, '15:20'), '两百斤蔬菜当天就送进了食堂。'),
  news('六十位同事参加无偿献血', 'drop-of-blood', at(-28, '11:00'), '献血车今后每季度来园区一次。'),
])

/**
 * The route and the menu entry share this path, so the entry cannot point to a page that is not
 * served.
 */
const groupPage = '/sandbox/site/group/about'

site.get(groupPage, () =>
  articlePage(
    '云谷集团',
    article(
      ['cityscape office-building'],
      '云谷集团建设并运营云谷园区、云谷新城和湖畔创意园，服务六百余家企业、三万名员工。',
      '从一张工位到一栋研发楼，我们陪伴企业走过成长的每一步。',
    ),
    html`<h2>云谷集团</h2>`,
  ),
)

// The third child opens the page above by its path, while the fourth refers to a service by its
// code.
menuEntry({
  parent: 'discover-tab-list',
  menuCode: 'information-module',
  text: '资讯',
  order: 20,
  children: [
    { menuCode: 'info-news', text: '园区新闻' },
    { menuCode: 'info-ov-trend', text: '片区动态' },
    { menuCode: 'info-group', text: '走进集团', jumpType: 1, pagePath: groupPage },
    { menuCode: 'info-incubator', text: '孵化成果', serviceCode: serviceCodes.incubatorResults },
  ],
})
