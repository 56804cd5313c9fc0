/*
 * Keeps the shops and services around the park with their categories, and remembers which of them
 * each user has collected. Providers are generated from short samples, with details that follow
 * from the name or the position in the list, and are shared by all users. Whatever leaves through
 * the calls first passes `shownTo`, which adds whether this reader has collected the provider. The
 * code, not the id, links a provider to its favourites and its consultations.
 */
import * as categoryApi from '@/api/aroundCategory'
import * as collectionApi from '@/api/aroundCollection'
import * as providerApi from '@/api/aroundProvider'
import {
  collection,
  idOf,
  mediaList,
  mentions,
  menuEntry,
  numberOf,
  orNull,
  page,
  people,
  picturePath,
  refuse,
  resource,
  type Call,
} from '../kit'
import { pointAt } from '../places'

/**
 * Each category names one of these two pages to show its providers, as rows or as tiles.
 */
const rowList = '/pages/special-around/provider/records'
const tileList = '/pages/special-around/provider/style-one'

const kinds: [code: string, name: string, icon: string | null, isNominate: string, pagePath: string][] = [
  ['food', '美食', 'steaming-bowl', '1', rowList],
  ['drink', '咖啡茶饮', 'hot-beverage', '1', tileList],
  ['life', '生活服务', 'bouquet', '0', rowList],
  ['sport', '运动健身', 'badminton', '0', tileList],
  ['hotel', '酒店', 'hotel', '0', rowList],
  ['car', '汽车养护', null, '0', rowList],
]

/**
 * A category without an icon also has a null `name`; `alias` always carries the name. Code that
 * needs a title, such as that of the consultations, therefore reads `alias`.
 */
export const categories = collection<categoryApi.AroundCategory>('aroundCategory', () =>
  kinds.map(([categoryCode, name, icon, isNominate, pagePath]) => ({
    categoryCode,
    name: icon && name,
    alias: name,
    iconUrl: icon && picturePath(icon, 'square'),
    isNominate,
    pagePath,
  })),
)

/**
 * `marks` says in which sections of the page special-around/index the provider appears: B in the banner, R under 推荐, S
 * under 精选.
 */
type Sample = [name: string, category: string, subject: string | null, line: string, tags: string, marks?: string]

/**
 * The position of a sample decides its id, code and street, and the sample favourites and
 * questions refer to positions. Add new samples at the end, or those references shift.
 */
const samples: Sample[] = [
  ['巷口面馆', 'food', 'steaming-bowl dumpling', '骨汤每天现熬，面条手擀现切', '工作餐,出餐快,可外带', 'BRS'],
  ['半日咖啡', 'drink', 'hot-beverage croissant', '自家烘焙的豆子，早八点有热可颂', '手冲,安静,有插座', 'BRS'],
  ['跃动健身', 'sport', 'person-lifting-weights', '全天开放，午间有四十分钟团课', '团课,可淋浴', 'BS'],
  ['净衣坊洗护', 'life', 't-shirt basket', '园区内上门取送，隔日可取', '上门取送,隔日取', 'S'],
  ['禾风寿司', 'food', 'sushi fried-shrimp', '当日鲜切，午市定食配味噌汤', '聚餐,有包间,工作餐,可预订,可开发票', 'RS'],
  ['一叶茶铺', 'drink', 'bubble-tea', '原叶现萃，十杯起送到工位', '可外送,低糖', 'RS'],
  ['花时间花艺', 'life', 'bouquet', '每周一花，也做会议和前台布置', '可外送,企业团购', 'S'],
  ['云栖酒店', 'hotel', 'bed potted-plant', '步行五分钟到园区，协议价含双早', '协议价,含早餐', 'S'],
  ['老周小炒', 'food', null, '街坊吃了十年的家常菜', ''],
  ['青禾轻食', 'food', 'green-salad', '每份标注热量，酱汁另放', '工作餐,可外带', 'R'],
  ['炉边披萨', 'food', 'pizza', '果木窑炉，九十秒出炉', '聚餐,可外带'],
  ['潮味牛肉火锅', 'food', 'pot-of-food cut-of-meat', '鲜牛肉一天两送', '聚餐,有包间'],
  ['北方饺子馆', 'food', 'dumpling', '十二种馅，现包现煮', '工作餐,出餐快'],
  ['咖喱小屋', 'food', 'curry-rice', '慢炖六小时，米饭免费续', '工作餐'],
  ['大口汉堡', 'food', 'hamburger', '手打牛肉饼，现点现煎', '出餐快,可外带'],
  ['阿婆便当', 'food', 'bento-box', '两荤两素，菜单每天换', '工作餐,可外带'],
  ['番茄意面屋', 'food', 'spaghetti tomato', '午市套餐配例汤和沙拉', '聚餐'],
  ['脆皮烧腊', 'food', 'poultry-leg cooked-rice', '每天两炉，卖完即止', '工作餐,出餐快'],
  ['早安三明治', 'food', 'sandwich', '七点开门，下单三分钟可取', '出餐快,可外带'],
  ['海记大排档', 'food', 'shrimp', '生猛海鲜，营业到凌晨两点', '聚餐'],
  ['麦香面包房', 'drink', 'bread baguette-bread', '天然酵母，晚七点后八折', '现烤,可外送'],
  ['甜屿蛋糕', 'drink', 'shortcake cupcake', '生日蛋糕提前一天预订', '下午茶,可外送'],
  ['听雨茶室', 'drink', 'teapot', '六间茶室，适合小型洽谈', '安静,有包间'],
  ['青丝造型', 'life', 'barber-pole', '午休快剪，不办卡不推销', '免排队'],
  ['快印图文', 'life', 'printer', '标书装订，名片当天可取', '上门取送,可开发票'],
  ['飞羽羽毛球馆', 'sport', 'badminton', '十二片场地，可租球拍', '可包场,可淋浴'],
  ['静心瑜伽', 'sport', 'person-in-lotus-position', '八人小班，首节免费', '团课,小班'],
  ['顺达汽车养护', 'car', 'automobile wrench', '上班交车，下班取车', '上门取送'],
]
const story = '<p>开业至今已是第六年，不少客人从园区刚建成时就常来。欢迎留言告诉我们哪里还能做得更好。</p>'
const streets = ['创新路', '云谷大道', '青禾街', '湖畔路']

/**
 * `isCollected` depends on the reader and is added by `shownTo`.
 */
type Provider = Omit<providerApi.AroundProvider, 'isCollected'> & { marks: string }

/**
 * Builds a provider in one of two forms: a full one, or a bare one if there are no drawings, to
 * show how pages cope with missing details.
 */
function sampleProvider([providerName, categoryCode, subject, des, tags, marks = '']: Sample, index: number): Provider {
  // The varying details are remainders of this number, so they look random but follow from the
  // name.
  const seed = numberOf(providerName)
  const street = streets[index % streets.length]
  // Index 4 gives the code P1005 and, as 4 % 4 is 0, the first street. A remainder of 2 for the
  // seed gives the hours 10:00-22:30. Empty tags become null.
  const plain = {
    id: idOf(`provider/${index}`),
    providerCode: `P${1001 + index}`,
    providerName,
    categoryCode,
    des: `营业时间 ${8 + (seed % 3)}:00-${20 + (seed % 3)}:30`,
    address: `南山区${street}${(seed % 90) + 6}号`,
    readCount: 120 + (seed % 2400),
    strTab: tags || null,
    marks,
  }
  const unset = { logoUrl: null, mediaResource: null, htmlContent: null, longitude: 0, latitude: null }
  // The description is plain text here and HTML in the full form, so a page has to display both.
  if (!subject) return { ...plain, ...unset, providerDes: des }
  // The logo is a banner for providers marked B, since the banner section shows it. Otherwise odd
  // positions get a square and even ones a cover, so the lists hold both shapes. The three
  // pictures are variants of one subject, told apart by the number after it.
  return {
    ...plain,
    ...pointAt((seed % 1900) - 800, 200 + (seed % 700)),
    providerDes: `<p>${des}。</p><p>${providerName}开在${street}，是云谷园区的合作商家，园区员工到店出示工牌可享九折。</p>${marks.includes('B') ? story : ''}`,
    providerSpecial: `${des}；企业团体请提前一天联系。`,
    htmlContent:
      '<h3>到店须知</h3><ul><li>工作日中午客人较多，建议错峰到店</li><li>代金券到店出示二维码核销，不找零</li>' +
      '<li>门口有非机动车停放区，消费可免一小时停车费</li></ul>',
    logoUrl: picturePath(subject, marks.includes('B') ? 'banner' : index % 2 ? 'square' : 'cover'),
    mediaResource: mediaList([subject, `${subject} 2`, `${subject} 3`], 'banner'),
  }
}

export const providers = collection<Provider>('provider', () => samples.map(sampleProvider))

/**
 * Callers can use the result without a check, because an unknown code ends in a refusal.
 */
export const providerByCode = (code: string) =>
  providers.rows.find(({ providerCode }) => providerCode === code) ?? refuse('服务商不存在')

/**
 * Position 8 is the provider without pictures, so the list of favourites also contains an
 * incomplete one.
 */
const favourites = collection<{ id: string; userId: string; providerCode: string }>('aroundCollection', () =>
  [1, 4, 8, 2].map(index => ({ userId: people.lin.id, providerCode: providers.rows[index].providerCode })),
)

const favouriteOf = ({ me }: Call, code: string) =>
  favourites.where({ userId: me.id }).find(({ providerCode }) => providerCode === code)

/**
 * Returns a copy. Writing the flag into the stored provider would show one user's favourites to
 * everybody.
 */
const shownTo = (call: Call, provider: Provider) => ({
  ...provider,
  isCollected: !!favouriteOf(call, provider.providerCode),
})
/**
 * Splitting makes the comparison exact: a search for part of a tag does not match. A provider
 * without tags gives an empty list.
 */
const tagsOf = ({ strTab }: Provider) => strTab?.split(',') ?? []

resource(categoryApi, {
  findList: () => orNull(categories.rows),
  // `all` is kept apart from `found` because the tags offered come from the whole category. Taken
  // from the matches, the other tags would vanish as soon as one is chosen.
  pageCategoryInfoByCode: call => {
    const { categoryCode, keyword, tagName, isRecommend } = call.input
    const all = providers.where({ categoryCode })
    // The conditions add up, and an empty tag or an `isRecommend` other than "1" lets all
    // providers pass.
    const found = all
      .filter(({ providerName }) => mentions(keyword, providerName))
      .filter(provider => !tagName || tagsOf(provider).includes(tagName))
      .filter(({ marks }) => isRecommend !== '1' || marks.includes('R'))
      .map(provider => shownTo(call, provider))
    // The total counts the matches before paging. An unknown category is not refused: its info is
    // null and its total 0.
    return {
      categoryInfo: categories.where({ categoryCode })[0] ?? null,
      providerList: page(found, call.input).data,
      providerTotal: found.length,
      tagList: orNull([...new Set(all.flatMap(tagsOf))].map(name => ({ name }))),
    }
  },
})

resource(providerApi, {
  findAroundProviderList: call => {
    // The banner takes precedence if both flags are set, and without flags the call means section
    // S. A provider marked BRS appears in all three sections, one marked BS is absent from R.
    const mark = call.input.isBanner ? 'B' : call.input.isRecommend ? 'R' : 'S'
    return orNull(providers.rows.filter(({ marks }) => marks.includes(mark)).map(row => shownTo(call, row)))
  },
  addRead: call => {
    const provider = providers.get(call.id)
    // Changes the stored provider before the copy is made, so the reply already includes this
    // visit. The two lookups below do not count as visits.
    provider.readCount = (provider.readCount ?? 0) + 1
    return shownTo(call, provider)
  },
  findProviderById: call => shownTo(call, providers.get(call.id)),
  findProviderByCode: call => shownTo(call, providerByCode(call.input.providerCode)),
})

resource(collectionApi, {
  // Looking up the code first keeps unknown providers out of the favourites, where they would make
  // `findPageDetail` fail. Saving twice leaves a single favourite.
  save: call => {
    const { providerCode } = providerByCode(call.input.providerCode)
    if (!favouriteOf(call, providerCode)) favourites.add({ userId: call.me.id, providerCode })
  },
  cancelCollection: call => {
    const favourite = favouriteOf(call, call.input.providerCode)
    // Cancelling what was not collected does nothing and is no error.
    if (favourite) favourites.remove(favourite.id)
  },
  // The outer id is that of the favourite; the provider with its own id is inside
  // `providerDetail`, read anew so that its read count is current.
  findPageDetail: call =>
    page(
      favourites
        .where({ userId: call.me.id })
        .map(({ id, providerCode }) => ({ id, providerDetail: shownTo(call, providerByCode(providerCode)) })),
      call.input,
    ),
})

// The section's node is listed ahead of the four nodes that name it as their parent.
menuEntry(
  // The page special-around/index shows a section only if it finds the section's node below 周边服务. The classic home has
  // no 周边服务, so add it to `elsewhere`: pages find the nodes there, but no menu shows them.
  { parent: 'elsewhere', menuCode: 'four-pannel_zbfw', text: '周边服务' },
  { parent: 'four-pannel_zbfw', menuCode: 'around_top_swiper', text: '周边轮播' },
  { parent: 'four-pannel_zbfw', menuCode: 'around_category_list', text: '周边分类' },
  { parent: 'four-pannel_zbfw', menuCode: 'around_recommend', text: '周边推荐' },
  { parent: 'four-pannel_zbfw', menuCode: 'around_better_list', text: '周边精选' },
  {
    parent: 'user-things',
    text: '周边收藏',
    icon: 'favourite',
    pagePath: '/pages/special-around/provider/collection-records',
  },
)
