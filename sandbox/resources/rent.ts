/*
 * Offers a fixed list of rental listings and collects the demands that users send in for them.
 * Listings are built once from a compact table and never change, while demands live in a
 * collection. A demand is filed unanswered, appears in its author's own list and gets its answer
 * through the reply step.
 */
import * as api from '@/api/rent'
import {
  at,
  collection,
  enterprises,
  idOf,
  mentions,
  now,
  page,
  people,
  picture,
  recordsEntry,
  refuse,
  resource,
  statusStep,
  steps,
} from '../kit'
import { dictionaryOf } from './dictionary'

// These codes are the second column of the table below and the values that the area filter
// compares with.
dictionaryOf(28, { 1: '桂湾片区', 2: '前湾片区', 3: '妈湾片区', 4: '湖畔片区' })

/**
 * The first of the subjects becomes the cover picture. A row without a rental price needs no
 * subjects, because its listing gets no pictures.
 */
const sites: [
  name: string,
  area: string,
  rental: string | null,
  size: string,
  summary: string,
  ...subjects: string[],
][] = [
  [
    '云谷 1 号楼整层办公',
    '2',
    '128元/㎡·月',
    '1,260',
    '南北通透的整层空间，精装交付，步行五分钟到地铁站。',
    'office-building',
    'desktop-computer chair',
    'couch-and-lamp potted-plant',
  ],
  [
    '湖畔创意独栋',
    '4',
    '96元/㎡·月',
    '680',
    '临湖三层独栋，带露台和小院，适合设计与文化类企业。',
    'house-with-garden',
    'couch-and-lamp',
  ],
  [
    '生物医药共享实验室',
    '2',
    '160元/㎡·月',
    '220',
    '通风、纯水与危废暂存齐备，仪器可按小时预约。',
    'microscope test-tube',
    'test-tube',
  ],
  [
    '青年创业工位',
    '1',
    '800元/工位·月',
    '450',
    '一张工位起租，含网络与会议室时长，可注册公司。',
    'desktop-computer potted-plant',
    'hot-beverage chair',
  ],
  [
    '妈湾智造厂房',
    '3',
    '48元/㎡·月',
    '3,400',
    '首层层高 7.8 米，配两部货梯与独立卸货平台。',
    'factory',
    'delivery-truck package',
  ],
  [
    '邻里中心临街商铺',
    '1',
    '220元/㎡·月',
    '86',
    '正对园区南门，可做轻餐饮，上下水与排烟已到位。',
    'convenience-store',
    'department-store',
  ],
  ['妈湾保税仓二期', '3', null, '5,000', '预计明年交付，现接受意向登记。'],
]

/**
 * Where rental is null, each "rental &&" passes the null on, so the last row ends up without
 * pictures, contact and phone. The id is derived from the name, so renaming a listing changes its
 * id. Names and phones are comma-separated lists in matching order.
 */
const listings: api.RentListing[] = sites.map(([rentItemName, rentArea, rental, size, summary, ...subjects]) => ({
  sysId: idOf(`rent-listing/${rentItemName}`),
  rentItemName,
  rentArea,
  rental,
  summary,
  coverUrl: rental && picture(subjects[0], 'square'),
  detailUrls: rental && picture(subjects),
  contact: rental && '许经理,梁经理',
  phone: rental && '13800138021,0755-86001234',
  briefIntroduction:
    `<h3>项目概况</h3><p>${summary}</p><h3>租赁条件</h3>` +
    `<ul><li>可租面积 ${size} ㎡</li><li>一年起租，押二付一</li><li>符合条件的企业可申请租金补贴</li></ul>`,
}))

const demands = collection<api.RentDemand & { userId: string }>('rentDemand', () => {
  // The site is a position in the listings, so reordering the table moves the samples to other
  // projects. The third sample is answered but has no reply text, which leaves replyContent null.
  const demand = (site: number, days: number, demandContent: string, replyStatus: string, replyContent?: string) => ({
    userId: people.lin.id,
    rentItemName: listings[site].rentItemName,
    enterpriseName: enterprises.yungu.name,
    demandContent,
    createTime: at(days, '15:08'),
    replyStatus,
    replyContent: replyContent ?? null,
  })
  return [
    demand(0, -1, '团队明年扩到 120 人，想了解整层的交付时间和免租期。', '0'),
    demand(4, -12, '需要约 800 ㎡做硬件试产，能否分租？', '1', '可以分租，最小 600 ㎡。招商经理本周会联系您看场地。'),
    demand(3, -30, '想为实习生短租 6 个工位。', '1'),
  ]
})

resource(api, {
  findPage: ({ input }) => {
    // Listings hold the area as text, so the input is converted before the strict comparison.
    // Without an area, all listings stay in.
    const inArea = listings.filter(({ rentArea }) => !input.rentArea || rentArea === String(input.rentArea))
    return page(
      inArea.filter(({ rentItemName }) => mentions(input.searchKey, rentItemName)),
      input,
    )
  },
  demandFindPage: ({ me, input }) => {
    // Restricts to the caller's demands before searching, so a search can't reach those of others.
    const own = demands.where({ userId: me.id })
    return page(
      own.filter(row => mentions(input.searchKey, row.rentItemName, row.enterpriseName, row.demandContent)),
      input,
    )
  },
  addRecord: ({ me, input: { rentItemId, enterpriseName, demandContent } }) => {
    // The demand stores the listing's name, not its id. An unknown id has to end in refuse, as
    // there would be nothing to destructure.
    const { rentItemName } = listings.find(({ sysId }) => sysId === rentItemId) ?? refuse('该项目已下架')
    if (!enterpriseName || !demandContent) refuse('请填写企业名称和详细内容')
    // The status is the text '0', not a number, as the reply step moves demands from '0' to '1'.
    const unanswered = { replyStatus: '0', replyContent: null }
    demands.add({ userId: me.id, rentItemName, enterpriseName, demandContent, createTime: now(), ...unanswered })
  },
})

// The text asked for is kept in replyContent, the field that is null until then.
steps('选址需求', demands, ({ enterpriseName, demandContent }) => `${enterpriseName}：${demandContent}`, {
  回复: statusStep('replyStatus', '0', '1', { ask: '回复内容', keptIn: 'replyContent' }),
})

recordsEntry('选址需求', 'site-selection', '/pages/service/location-service/demand')
