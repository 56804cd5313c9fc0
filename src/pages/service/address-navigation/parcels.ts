/*
 * Turns a table of land parcels into records with their details and into markers for the map. A
 * row's position in the table becomes its `id`, which links a marker to its record, chooses the
 * aerial picture and decides which marker stands out. Inserting or moving a row therefore shifts
 * all three, so new parcels fit best at the end.
 */
import { markerOf, type MapRow } from '../modules/marker-map/markers'

// The district's land that is kept for later building (储备用地). For another park, put its own parcels here. Positions are
// in GCJ-02 (Chinese maps).

interface LandParcelDetail extends MapRow {
  address: string
  /** What covers the ground at present. */
  addressStyle: string
  /**
   * Empty for a parcel whose row ends with its cover.
   */
  addressProblem: string[]
  /** The aerial picture; empty where there is none. */
  Images: string
  /**
   * The same picture for every parcel.
   */
  inspectionImages: string
}

type Parcel = [
  title: string,
  latitude: number,
  longitude: number,
  address: string,
  cover: string,
  ...problems: string[],
]

/**
 * Titles are not unique: "TNS-208-13" and "TNS-208" each stand for two parcels. Find a parcel by
 * its `id`.
 */
const parcels: Parcel[] = [
  [
    'TNS-208-12',
    22.53962,
    113.893104,
    '临海大道与桂湾一路交会处西北侧',
    '杂树林、绿地',
    '北侧围挡破损约20米，已通知管养单位修复',
  ],
  ['TNS-208-15', 22.53162, 113.89772, '听海大道以东、前湾一路以南', '绿地、裸土', '局部裸土未覆盖，已安排补种草皮'],
  [
    'TNS-208-16',
    22.52941,
    113.90108,
    '梦海大道与前湾二路交会处东南侧',
    '草地、硬化地面',
    '有社会车辆停放，已劝离并加锁',
  ],
  ['TNS-208-13', 22.53992, 113.89966, '桂湾二路以北、枢纽大街以西', '绿地'],
  [
    'TNS-208-21',
    22.52738,
    113.89841,
    '前湾三路以南、听海大道以东',
    '杂草地、水塘',
    '1、雨后积水，已疏通排水沟',
    '2、水塘边缺少警示牌，已补设',
  ],
  ['滨河公园南侧地块', 22.52496, 113.90092, '滨河公园南门对面', '苗圃、绿地'],
  ['TNS-208-13', 22.53871, 113.90078, '桂湾二路以南、枢纽大街以西', '杂树林、草地', '枯枝较多，已列入本月清理计划'],
  [
    'TNS-208-27',
    22.539527,
    113.902483,
    '桂湾三路与梦海大道交会处东北侧',
    '临时板房、硬化地面、绿地',
    '1、临时板房到期未拆除，已发出整改通知',
    '2、东侧堆放建筑材料，正在清运',
    '3、大门门锁损坏，已更换',
    '4、公示牌褪色，已重新制作',
  ],
  ['TNS-208-30', 22.52287, 113.89763, '妈湾一路以北、临海大道以东', '裸土、杂草地', '发现零星生活垃圾，已清理'],
  ['TNS-208', 22.53405, 113.90352, '前湾一路以北、月亮湾大道以西', '绿地'],
  ['地铁车辆段西侧地块', 22.52513, 113.90561, '地铁车辆段西侧围墙外', '杂树林', '树枝伸出围挡，已修剪'],
  ['TNS-208', 22.52034, 113.90144, '妈湾二路以南、梦海大道以西', '草地、硬化地面'],
  [
    'TNS-233',
    22.530023,
    113.894112,
    '临海大道以西、前湾河以北',
    '杂草地、滩涂',
    '1、有人私自开垦菜地，已清除',
    '2、临河一侧围网松动，正在加固',
  ],
]

const folder = '/static/images/address-navigation'
/**
 * The first nine rows have a picture: `id` 0 gives "01.png" and `id` 8 gives "09.png", while 9 to
 * 12 get an empty text. The fixed "0" in the name suits single digits only.
 */
const aerialPictures = 9

export const markersValue: LandParcelDetail[] = parcels.map(
  ([title, latitude, longitude, address, addressStyle, ...addressProblem], id) => ({
    id,
    title,
    latitude,
    longitude,
    address,
    addressStyle,
    addressProblem,
    Images: id < aerialPictures ? `${folder}/0${id + 1}.png` : '',
    inspectionImages: `${folder}/001.png`,
  }),
)

/**
 * The first parcel gets a red callout with white text; the others keep the colours of `markerOf`.
 */
export const markers = markersValue.map(parcel =>
  markerOf(parcel, `${folder}/dizhi.png`, parcel.id === 0 ? { bgColor: '#ff0000', color: '#ffffff' } : {}),
)
