import { html, raw } from 'hono/html'
import { article, menuEntry, webPage } from '../kit'
import { site } from '../kit/site'
import { serviceCodes } from '../menus/catalogue'

const groupPage = '/sandbox/site/group/about'

site.get(groupPage, () =>
  webPage(
    '云谷集团',
    html`<h2>云谷集团</h2>
      ${raw(
        article(
          ['cityscape office-building'],
          '云谷集团建设并运营云谷园区、云谷新城和湖畔创意园，服务六百余家企业、三万名员工。',
          '从一张工位到一栋研发楼，我们陪伴企业走过成长的每一步。',
        ),
      )}`,
    'p { text-align: left } img { max-width: 100%; border-radius: 8px }',
  ),
)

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
