/*
 * Holds the district's car parks and prepares them for a map and for a view of their details. Fee
 * tables shared by several car parks are combined with the rows of one list, and `markersValue`
 * turns each row into texts that are ready to show. `markers` then makes map markers from the
 * first part of that result. A car park's id is its index in the list, which ties the three
 * together, so the order of the rows matters.
 */
import { markerOf, type MapRow } from '../modules/marker-map/markers'

// The car parks of this district. An app for another business park needs a list of its own. Positions are in GCJ-02,
// the coordinates of Chinese maps.

export interface TextSegment {
  text: string
  /**
   * `twoTitle` marks the label at the start of a line, `value` the text after it or a line without
   * a label.
   */
  class: 'twoTitle' | 'value'
}

/**
 * In the nested arrays, the outer level holds the lines and the inner level the pieces of one
 * line. A car park without such fees has an empty array, not undefined.
 */
export interface CarParkDetail extends MapRow {
  /**
   * A finished text such as "停车位:486个", or empty if the number is unknown.
   */
  parkNum: string
  workCharge: TextSegment[][]
  noWorkCharge: TextSegment[][]
  /** The most that parking costs for a day. */
  maximum: TextSegment[]
  monthlyPass: TextSegment[][]
}

/**
 * A pair is split so that its label can be styled apart from the rest.
 */
type Line = string | [label: string, value: string]

/**
 * Fees as they are written down here, before they are cut into segments. A field that is left out
 * ends up as an empty array.
 */
interface Fees {
  work?: Line[]
  noWork?: Line[]
  cap?: string
  monthly?: Line[]
}

/**
 * Several rows refer to this same object, so a new price here applies to all of them. For a single
 * car park, spread it into a new object, as the rows with monthly cards do.
 */
const office: Fees = { work: ['首1小时15元/小时，之后每30分钟2.5元'], cap: '封顶60元/天' }
const tower: Fees = { work: ['首1小时20元/小时，之后每30分钟4元'], cap: '封顶80元/天' }
const roadside: Fees = { work: ['30分钟内免费，首小时5元，之后每小时1元'], cap: '封顶20元/天' }
/**
 * The colon belongs to the second part of a pair, because nothing is put between the two when they
 * are split. `cap` is one string even for two kinds of vehicle, since `maximum` holds a single
 * line.
 */
const byVehicle: Fees = {
  work: [
    ['小车', '：首小时10元，第二小时起5元/小时'],
    ['大车', '：首小时20元，第二小时起10元/小时'],
    ['摩托车', '：每天2元'],
  ],
  cap: '小车：封顶35元/天,大车：封顶70元/天',
}
const byHour: Fees = {
  work: [
    ['高峰期（08:00-20:00）', '：首小时10元，第二小时起1.5元/半小时'],
    ['非高峰期（20:00-次日08:00）', '：每小时1元'],
  ],
  noWork: ['首小时4元，第二小时起1元/小时'],
  cap: '封顶35元/天',
}
const freight: Fees = {
  work: [
    ['小车高峰期（08:00-20:00）', '：120分钟内免费,120分钟后，首小时10元，第二小时起1元/半小时'],
    ['小车非高峰期（20:00-次日08:00）', '：120分钟内免费,120分钟后，每小时1元'],
    ['大车高峰期（08:00-20:00）', '：120分钟内免费，120分钟后，首小时20元，第二小时起2元/半小时'],
    ['大车非高峰期（20:00-次日08:00）', '：120分钟内免费，120分钟后，每小时2元'],
  ],
  noWork: [
    ['小车', '：120分钟内免费,120分钟后，首小时4元，第二小时起1元/小时'],
    ['大车', '：120分钟内免费,120分钟后，首小时8元，第二小时起2元/小时'],
  ],
  cap: '小车：封顶20元/天,大车：封顶40元/天',
}
const depot: Fees = {
  work: [
    ['小车、大车', '：首小时10元，第二小时起3元/小时'],
    ['超大型车', '：首小时20元，第二小时起6元/小时'],
  ],
  cap: '封顶60元/天',
}
/**
 * Monthly cards are kept apart from the hourly fees because car parks with the same hourly fees
 * can differ in them: only some `roadside` rows add this card.
 */
const plainCard: Line[] = ['小车月卡250元/月']
const officeCards: Line[] = [
  ['1.普通非固定车位月卡', '：800元/月；'],
  ['2.固定车位月卡', '：1500元/月；'],
  ['3.夜间月卡', '：300元/月'],
]

/** `\n` in a name starts a new line in its label on the map, and is left out elsewhere. `spaces` 0: number unknown. */
const carParks: [name: string, latitude: number, longitude: number, spaces: number, fees?: Fees][] = [
  ['企业公馆停车场', 22.52762, 113.89894, 486, { ...office, monthly: officeCards }],
  ['华强金融大厦停车场', 22.53124, 113.89762, 310],
  ['青年创业园停车场', 22.52931, 113.90081, 352, { ...byHour, monthly: plainCard }],
  ['前湾一路临时停车场', 22.53277, 113.90052, 0, roadside],
  ['滨河公园停车场', 22.52561, 113.90074, 128, byHour],
  ['创新商务中心停车场', 22.52402, 113.89771, 640, { ...office, monthly: officeCards }],
  ['会议中心停车场', 22.52218, 113.90033, 520, byVehicle],
  ['桂湾公园北停车场', 22.53712, 113.89541, 96, roadside],
  ['桂湾公园南停车场', 22.53466, 113.89603, 112, roadside],
  ['云帆大厦停车场', 22.53941, 113.89832, 418, tower],
  ['政务服务中心停车场', 22.52873, 113.90489, 180],
  ['海韵广场停车场', 22.53608, 113.90157, 905, byHour],
  ['星澜中心停车场', 22.54127, 113.90094, 733, { ...tower, monthly: officeCards }],
  ['临海大道路侧停车场', 22.52934, 113.89356, 74, roadside],
  ['演艺公园停车场', 22.52655, 113.89402, 215, byVehicle],
  ['听海公寓停车场', 22.52263, 113.89381, 388, { ...roadside, monthly: plainCard }],
  ['湾景大厦停车场', 22.53215, 113.90463, 296, office],
  ['前湾三路临时停车场', 22.52594, 113.90422, 0],
  ['启航大厦停车场', 22.53521, 113.90588, 344, office],
  ['弘毅大厦停车场', 22.53853, 113.90371, 202, tower],
  ['远洋科技楼停车场', 22.52301, 113.90517, 167, office],
  ['体育公园停车场', 22.52007, 113.89724, 240, byHour],
  ['国际人才港停车场', 22.51982, 113.90296, 455, { ...office, monthly: officeCards }],
  ['梦海大道临时停车场', 22.51785, 113.89981, 0],
  ['保税展示中心停车场', 22.51743, 113.89412, 326, byVehicle],
  ['地铁接驳停车场', 22.53046, 113.90834, 0],
  ['月亮湾临时停车场', 22.52688, 113.90879, 0, roadside],
  ['云湾中心T1、T2、T3、\nT4、T5栋停车场', 22.54336, 113.89607, 1280, tower],
  ['海岸邻里中心停车场', 22.51571, 113.90365, 198, office],
  ['供应链大厦停车场', 22.51498, 113.89783, 274, office],
  ['港城花园停车场', 22.51306, 113.90102, 512, { ...roadside, monthly: plainCard }],
  ['妈湾货运停车场', 22.51124, 113.89235, 1157, freight],
  ['物流园一号停车场', 22.51389, 113.88964, 430, depot],
  ['港湾码头停车场', 22.51962, 113.88971, 265, byVehicle],
  ['物流园二号停车场', 22.50942, 113.88873, 380, depot],
  ['南港临时停车场', 22.50817, 113.89561, 150, roadside],
]
/** How many car parks the map shows, counted from the start of the list. */
const shownCount = 34

/**
 * For example, ["摩托车", "：每天2元"] becomes a `twoTitle` segment "摩托车" and a `value` segment "：每天2元".
 * It is passed straight to `map`, which also hands over an index, so a second parameter here would
 * receive that index.
 */
const segments = (line: Line): TextSegment[] =>
  typeof line === 'string'
    ? [{ text: line, class: 'value' }]
    : [
        { text: line[0], class: 'twoTitle' },
        { text: line[1], class: 'value' },
      ]

/**
 * Rows without fees fall back to an empty object, so all four fee fields become empty arrays.
 * `replace` with a string removes only the first line break, which is enough while a name has at
 * most one.
 */
export const markersValue: CarParkDetail[] = carParks.map(([name, latitude, longitude, spaces, fees = {}], id) => ({
  id,
  title: name.replace('\n', ''),
  latitude,
  longitude,
  parkNum: spaces ? `停车位:${spaces}个` : '',
  workCharge: fees.work?.map(segments) ?? [],
  noWorkCharge: fees.noWork?.map(segments) ?? [],
  maximum: fees.cap ? segments(fees.cap) : [],
  monthlyPass: fees.monthly?.map(segments) ?? [],
}))

/**
 * The list has 36 rows, so the last two get no marker but stay in `markersValue`. A row inserted
 * further up pushes another one off the map. The label reads the name from `carParks` because
 * `title` has already lost its line break.
 */
export const markers = markersValue
  .slice(0, shownCount)
  .map(carPark => markerOf(carPark, '/static/images/parkMap/P.png', { content: carParks[carPark.id][0] }))
