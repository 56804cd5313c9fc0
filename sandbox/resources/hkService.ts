/*
 * Offers a list of services in traditional Chinese, searched by category and keyword, and the
 * details of a single one. The entries are expanded once from a short table, which leaves out some
 * addresses, tags and pictures, so the app also meets entries with gaps.
 */
import * as api from '@/api/hkService'
import { article, collection, mentions, page, picturePath, resource } from '../kit'
import { pointAt } from '../places'

/**
 * Tags are one text separated by commas, while each entry of `subjects` becomes a picture of its
 * own.
 */
type Sample = [
  category: number,
  title: string,
  subjects: string[],
  address: string | null,
  tag: string | null,
  description: string,
]

const samples: Sample[] = [
  [
    1,
    '榕記茶餐廳',
    ['teacup-without-handle bread', 'cooking', 'custard'],
    '水岸街 12 號地下',
    '絲襪奶茶,菠蘿油',
    '開了二十年的街坊味道，蛋撻每天下午三點出爐。',
  ],
  [
    2,
    '水岸海濱長廊',
    ['sailboat sun', 'ferris-wheel'],
    '水岸街南端碼頭',
    '睇日落,親子',
    '兩公里的海濱步道，週末有市集和帆船體驗。',
  ],
  [
    3,
    '港澳青年創業驛站',
    ['briefcase laptop'],
    '雲谷新城 A 座 3 樓',
    '免費工位,補貼申請',
    '公司註冊、開戶、補貼申請，都有粵語專員陪同辦理。',
  ],
  [
    4,
    '安和港式門診',
    ['stethoscope pill', 'hospital'],
    '雲谷大道 66 號 2 樓',
    '粵語應診,全科',
    '家庭醫生預約制，可開具保險理賠所需的文件。',
  ],
  [
    1,
    '滿堂點心',
    ['dumpling teapot', 'moon-cake'],
    '雲谷新城商場 4 樓',
    '早茶,即叫即蒸',
    '蝦餃、燒賣、叉燒包，早上七點開市。',
  ],
  [1, '巷仔雲吞麵', ['steaming-bowl'], '水岸街 31 號', null, '竹昇麵每日現打，湯底用大地魚熬足六小時。'],
  [2, '青山郊野徑', ['mountain hiking-boot'], '青山公園北門', '行山,新手友好', '全程五公里，山頂可以望到整個海灣。'],
  [3, '跨境招聘專場', ['handshake'], null, '每月一場', '三十家園區企業網上招聘，設有香港專業資格對接崗位。'],
  [4, '皓齒牙科', ['tooth toothbrush'], '雲谷新城 B 座 1 樓', '洗牙,週末照常', '明碼實價，初診免費檢查。'],
  [1, '好運燒臘', ['poultry-leg cooked-rice'], '雲谷新城食堂 2 樓', '燒鵝,外賣', '燒鵝和蜜汁叉燒每日兩爐，賣完即止。'],
  [3, '執業資格諮詢窗口', [], '新城服務中心 6 號窗口', '免預約', '建築、會計、醫療等專業資格的備案諮詢。'],
]

/**
 * Picture paths are joined by commas, and an entry without pictures gets null instead of empty
 * text. Categories 1 and 2 are open daily, 3 and 4 from Monday to Saturday. An entry gets a
 * position only if it has both an address and a picture: the second lies at (-310, 230), while the
 * eighth and the last have none.
 */
const services = collection<api.HkService & { categoryCode: number }>('hk-service', () =>
  samples.map(([categoryCode, title, subjects, address, tag, description], index) => ({
    categoryCode,
    title,
    providerName: title,
    address,
    tag,
    description,
    cover: subjects.map(subject => picturePath(subject, index % 3 ? 'cover' : 'square')).join(',') || null,
    content: article(
      `開放時間：${categoryCode < 3 ? '每日 7:00 至 22:00' : '週一至週六 9:00 至 18:00'}`,
      '提供粵語、普通話及英語服務。出示園區碼，可享園區用戶優惠及優先安排。',
    ),
    ...(address && subjects.length ? pointAt(index * 90 - 400, 300 - index * 70) : { longitude: null, latitude: null }),
  })),
)

resource(api, {
  // The keyword is not looked up in the description.
  findPageList: ({ input, text }) =>
    page(
      services
        .where({ categoryCode: input.categoryCode })
        .filter(({ title, address, tag }) => mentions(text('keyword'), title, address, tag)),
      input,
    ),
  findById: ({ id }) => services.get(id),
})
