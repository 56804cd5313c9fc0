/*
 * Builds the enterprises of the wall from a short sample table and answers the app's paged search
 * over them. Rows carry numeric codes, and the dictionaries registered at the start hold the texts
 * for the industry and nature codes. A request is narrowed by `intoType`, then by the caller's
 * area and the keyword, and is cut into a page last, so that pages hold matching rows only.
 */
import * as api from '@/api/enterpriseTenant'
import { areaIds, collection, day, idOf, mainAreas, mentions, menuEntry, page, picture, resource } from '../kit'
import { dictionaryOf } from './dictionary'

dictionaryOf(4, { 1: '软件与信息服务', 2: '生物医药', 3: '智能制造', 4: '文化创意', 5: '现代服务' })
// Some samples have nature 0, which has no text here.
dictionaryOf(5, { 1: '民营企业', 2: '国有企业', 3: '港资企业', 4: '合伙企业' })

type Sample = [name: string, type: number, nature: number, industries: number[], intoType: number, about: string]

// prettier-ignore
const samples: Sample[] = [
  ['云谷智能科技', 1, 1, [1, 3], 0, '为楼宇和工厂提供视觉识别与能耗管理系统，产品已在全国两百多个园区运行。'],
  ['山岚设计', 1, 4, [4], 0, '三十人的设计事务所，做品牌、包装和展陈，园区的导视系统也出自这里。'],
  ['青禾生物', 1, 2, [2], 0, '专注体外诊断试剂的研发与生产，让基层诊所十五分钟就能拿到检测结果。'],
  ['九章算法', 1, 3, [1], 1, '由四位运筹学博士创办，帮物流企业把每一条配送路线都算得更短。'],
  ['北辰新能源', 2, 1, [3], 0, '建设并运营屋顶光伏和储能电站，园区八栋楼的光伏板由我们维护。'],
  ['齐物数据', 3, 0, [1], 1, '面向中小企业的数据分析平台，不写代码也能做出经营看板。'],
  ['微澜医疗', 1, 0, [2, 3], 1, '研制可穿戴的心电监测贴片，首款产品已进入临床试验。'],
  ['海图测绘', 2, 2, [1], 0, '用无人船和激光雷达为港口、航道绘制高精度的水下地图。'],
  ['拾光影像', 1, 4, [4], 1, '为科技企业拍摄产品短片与纪录片，设有两百平方米的摄影棚。'],
  ['安澜律师事务所', 4, 4, [5], 0, '擅长股权融资与知识产权，每周三下午为园区企业提供免费咨询。'],
  ['飞鸟物流', 1, 0, [5], 0, '同城两小时达的仓配服务商，在园区设有前置仓。'],
  ['墨溪文化', 1, 4, [4], 0, '策划展览与城市文化活动，是湖畔艺术节的发起方。'],
]

/**
 * Join dates lie 113 days apart, from 1500 days ago for the first sample to 257 days ago for the
 * twelfth. Enterprises with industry 4 appear in all areas, the others in the main ones. The last
 * row is null in nearly every field, so code that reads the rows must cope with null.
 */
export const wall = collection<api.EnterpriseTenant & { areaIds: string[] }>('enterprise-wall', () => [
  ...samples.map(
    ([enterpriseName, enterpriseType, enterpriseNature, industryType, intoType, enterpriseDesc], index) => ({
      id: idOf(enterpriseName),
      enterpriseName,
      imageUrl: picture(enterpriseName, 'logo'),
      enterpriseDesc,
      enterpriseType,
      enterpriseNature,
      industryType,
      intoType,
      joinTime: day(-1500 + index * 113),
      areaIds: industryType.includes(4) ? Object.values(areaIds) : mainAreas,
    }),
  ),
  {
    id: idOf('暖石资本'),
    enterpriseName: '暖石资本',
    imageUrl: null,
    enterpriseDesc: null,
    enterpriseType: null,
    enterpriseNature: null,
    industryType: null,
    intoType: null,
    joinTime: null,
    areaIds: Object.values(areaIds),
  },
])

resource(api, {
  // The keyword is looked up in the name alone, not in the description.
  pageList: ({ area, input, text }) =>
    page(
      wall
        .where({ intoType: input.intoType })
        .filter(row => row.areaIds.includes(area.id) && mentions(text('keyword'), row.enterpriseName)),
      input,
    ),
})

menuEntry({ parent: 'discover-tab-list', menuCode: 'discover-enterprise-wall', text: '企业墙', order: 40 })
