/*
 * Builds the park's catalogue in three levels, venues, their items and the sites of each item, and
 * answers searches and lookups on it. Each level is made from the one above: items come from the
 * venue table, and sites from the items together with the offer of the same name. A site knows
 * only its item, so `venueOf` climbs back up in two steps. Bookings read prices, cancelling limits
 * and closures from here.
 */
import * as parkInfo from '@/api/parkInfo'
import * as parkItem from '@/api/parkItem'
import * as parkResource from '@/api/parkResource'
import { collection, idOf, mentions, orNull, page, people, phonesOf, picture, resource } from '../kit'

type Venue = parkInfo.ParkVenue & { disabledInfo: string | null }
type Item = parkItem.ParkItem & { parkId: string }
/**
 * The price and the booking rules are held on the site itself, so a booking can be priced without
 * going back to the offers.
 */
export type Site = parkResource.ParkResource &
  Pick<parkResource.ParkSlotDay, 'unitPrice' | 'isJump' | 'cancelLimit' | 'notice'> & { itemId: string }

const venueSamples: [name: string, address: string, pictures: string[], items: string[]][] = [
  [
    '云谷体育公园',
    '云谷大道 18 号，园区东门旁',
    ['badminton stadium', 'basketball', 'tennis'],
    ['羽毛球', '篮球', '网球', '匹克球'],
  ],
  ['湖畔草坪营地', '云湖北岸，环湖步道 2 号口', ['camping', 'tent deciduous-tree'], ['露营']],
  ['星空足球场', '5 号楼屋顶', ['soccer-ball goal-net'], ['足球']],
  ['活力乒乓馆', '2 号楼 B1 层', ['ping-pong'], ['乒乓球']],
  ['云谷游泳馆', '文体中心 1 层', ['person-swimming'], ['游泳']],
  ['晨光网球中心', '云谷二路 6 号', ['tennis 2'], ['网球']],
  ['林间书屋', '中央绿地西侧', ['books deciduous-tree'], ['研讨']],
  ['湖心小剧场', '云湖栈桥尽头', ['microphone performing-arts'], ['排练']],
  ['南门篮球场', '园区南门内 50 米', ['basketball 2'], ['篮球']],
  ['屋顶瑜伽花园', '3 号楼天台', ['person-in-lotus-position potted-plant'], ['瑜伽']],
  ['北区口袋公园', '云谷北路与松岚路交叉口', [], []],
]

/**
 * The price is for one hour, and `cancelLimit` is in minutes before the start. With `isJump` at 1,
 * the periods of one order must follow each other without a gap.
 */
type Offer = [sites: string[], unitPrice: number | null, isJump: number, cancelLimit: number | null]
/**
 * Keyed by item name, so two venues with the same item get sites with the same names and prices:
 * 网球 gives both tennis venues a site called 中心球场.
 */
const offers: Record<string, Offer | undefined> = {
  羽毛球: [['1 号场', '2 号场', '3 号场', '4 号场'], 25, 1, 30],
  篮球: [['东半场', '西半场'], 0, 0, 0],
  网球: [['中心球场'], 60, 1, 120],
  露营: [['湖景营位', '林荫营位'], 19.9, 1, 60],
  足球: [['五人制球场'], 120, 1, 120],
  乒乓球: [['1 号台', '2 号台', '3 号台'], null, 0, null],
  游泳: [['训练泳道'], 30, 0, 30],
  研讨: [['临窗研讨间'], 0, 1, 30],
  排练: [['主舞台'], 80, 1, 60],
  瑜伽: [['木平台'], 0, 0, 0],
}

export const venues = collection<Venue>('park-venue', () =>
  venueSamples.map(([name, address, pictures], index) => {
    // A venue without pictures stands for a sparse record: its image, hours, notice, introduction
    // and administrator's phone are null. Only the last sample is like this.
    const isKept = pictures.length > 0
    const isClosed = name === '云谷游泳馆'
    // This text is also the switch that closes a venue. While it is set, no periods are offered
    // and the administrator cannot book either.
    const disabledInfo = isClosed ? '泳池正在换水检修，暂停开放，恢复时间另行通知。' : null
    // Shown for the first venue only. A closed venue shows its closing text instead, at level 1.
    const news = [
      { content: '每天 12:00-13:00 场地保洁，暂停预订', level: 2 },
      { content: '前台可免费借用球拍和储物柜', level: 3 },
    ]
    return {
      name,
      address,
      disabledInfo,
      image: isKept ? picture(pictures) : null,
      workTime: isKept ? '周一至周日 08:00-22:00' : null,
      adminMobile: isKept ? (index % 3 === 2 ? people.zhou.phone : phonesOf('parkAdmin')) : null,
      notice: isKept
        ? '1. 请提前 10 分钟到场，向管理员出示核销码。\n2. 收费场地请到前台付款后入场。\n3. 场内禁止吸烟，请勿携带宠物。\n4. 离场时请带走随身物品和垃圾。'
        : null,
      introduction: isKept
        ? `${name}位于${address}，面向园区员工和周边居民开放。\n配有夜间照明、直饮水和更衣室。`
        : null,
      announcementList: disabledInfo ? [{ content: disabledInfo, level: 1 }] : orNull(index ? [] : news),
    }
  }),
)

/**
 * `parkId` is built from the collection name and the venue's position, and it must equal the id of
 * that venue's row. Both collections therefore have to walk `venueSamples` in the same order, or
 * `venueOf` would lead to the wrong venue.
 */
const items = collection<Item>('park-item', () =>
  venueSamples.flatMap(([, , , names], index) => names.map(name => ({ name, parkId: idOf(`park-venue/${index}`) }))),
)

export const sites = collection<Site>('park-site', () =>
  items.rows.flatMap(item => {
    const offer = offers[item.name]
    // An item without an offer, such as 匹克球, stays in the item list but gets no sites, since
    // `flatMap` drops the empty array.
    if (!offer) return []
    const [names, unitPrice, isJump, cancelLimit] = offer
    const notice = isJump ? '一次可预订多个时段，所选时段须前后相连。' : null
    return names.map(name => ({ name, itemId: item.id, unitPrice, isJump, cancelLimit, notice }))
  }),
)

export const venueOf = (site: Site) => venues.get(items.get(site.itemId).parkId)

resource(parkInfo, {
  parkInfoFindPageList: ({ input, text }) => {
    // The items count as search words too, so 篮球 can find 云谷体育公园, whose name does not contain it.
    const wordsOf = ({ id, name }: Venue) => [name, ...items.where({ parkId: id }).map(item => item.name)]
    return page(
      venues.rows.filter(venue => mentions(text('keyword'), ...wordsOf(venue))),
      input,
    )
  },
  parkInfo: ({ id }) => venues.get(id),
})
resource(parkItem, { findOptionList: ({ input }) => orNull(items.where({ parkId: venues.get(input.parkId).id })) })
resource(parkResource, { parkResourceList: ({ input }) => orNull(sites.where({ itemId: items.get(input.itemId).id })) })
