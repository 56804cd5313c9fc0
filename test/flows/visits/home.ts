/*
 * Maps the guide, home, area-change, web and video pages to the visits that open them. The home
 * page gets eight: a plain one that looks for a text, then seven from portal, which differ only in
 * the tabs they tap.
 */
import { getTreeNode } from '@/common/menuTree'
import { screens, videoPath } from '../../../sandbox/kit/pictures'
import { areaIds, visits } from '../visit'

const portal = (...taps: string[]) => ({ area: areaIds.xincheng, taps })
/**
 * Both video pages share this one object, so a change here reaches both.
 */
const film = { query: { src: `/files/${videoPath('园区宣传片')}`, title: '园区宣传片' } }

export default visits({
  '/pages/tabBars/guide/guide': {
    query: {
      data: JSON.stringify({
        attachType: '0',
        imageUrl: screens(['ferris-wheel balloon maple-leaf', '秋季开放周', '走进二十家创新企业']),
      }),
    },
  },
  '/pages/tabBars/home': [
    { sees: '新闻动态' },
    portal(),
    portal('圈子'),
    portal('圈子', '话题'),
    portal('圈子', '活动'),
    portal('商城'),
    portal('服务'),
    portal('我的'),
  ],
  '/pages/home/change-area/index': { sees: '湖畔创意园' },
  '/pages/web-page/index': {
    send: ({ menus }) => ({ web_page_entry: { data: getTreeNode(menus, 'info-group')! } }),
    sees: '在浏览器中打开',
  },
  '/pages/common/preview-video': film,
  '/pages/common/preview-video-nvue': film,
})
