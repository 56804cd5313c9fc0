/*
 * Holds the businesses that offers and bookings refer to, and serves the lists of those that are
 * in use and have `suitType` 0. It also registers the labels of the business types and adds club
 * news to the announcements.
 */
import * as api from '@/api/mpBusiness'
import { areaIds, at, collection, idOf, mainAreas, orNull, page, picture, resource } from '../kit'
import { areas } from '../kit/session'
import { dictionaryOf } from './dictionary'
import { announcements, news } from './announcementSamples'

type Business = api.StaffClubBusiness & { suitType: number }

/**
 * The id follows from the name alone, so an offer can refer to its business by name. A renamed
 * business needs the same new name in its offers.
 */
export const businessId = (name: string) => idOf(`club-business/${name}`)

/**
 * `rest` overrides the defaults, and `areaName` is looked up from the resulting area, so a caller
 * passes just `areaId`. A `holidayDate` of exactly 00:00-00:00 closes the business on weekends,
 * which takes these days out of the open dates of its offers.
 */
const business = (name: string, businessType: number, subject: string, rest: Partial<Business>): Business => ({
  id: businessId(name),
  businessName: name,
  businessType,
  businessUrl: subject ? picture(subject) : null,
  businessDesc: null,
  businessAddr: null,
  workDate: '09:00-21:00',
  holidayDate: '10:00-21:00',
  areaId: areaIds.yungu,
  areaName: areas.get(rest.areaId ?? areaIds.yungu).areaName,
  isUse: 0,
  suitType: 0,
  ...rest,
})

/** The `areaId` of a business only tells where it is: all businesses serve the people of every area. */
export const businesses = collection<Business>('club-business', () => [
  business('云谷健身房', 3, 'person-lifting-weights running-shoe', {
    businessAddr: '2 号楼 3 层',
    businessDesc:
      '六百平方米的训练空间，有氧区面朝中央草坪，配有淋浴间和储物柜。\n园区员工免费使用器械区，教练每天中午在场指导。',
  }),
  business('青丝理发', 1, 'barber-pole scissors', {
    businessAddr: '1 号楼 B1 生活街 06',
    businessDesc: '两位师傅，到点即剪，不办卡。',
  }),
  business('白鹭干洗', 2, 't-shirt coat bubbles', {
    businessAddr: '1 号楼 B1 生活街 09',
    businessDesc: '上班时送来，隔天下班取走。羊绒、真丝单独处理，小修小补不另收费。',
  }),
  business('新城球馆', 4, 'badminton ping-pong', {
    areaId: areaIds.xincheng,
    businessAddr: 'A 座裙楼 4 层',
    businessDesc: '四片羽毛球场、六张乒乓球台，前台可借球拍。',
  }),
  business('康复理疗室', 4, '', { holidayDate: '00:00-00:00' }),
  business('拾光影像', 4, 'camera', {
    suitType: 1,
    businessDesc: '园区里的影像工作室，棚拍、录音、直播的场地和设备按时段开放给邻居们。',
  }),
  business('青禾公共实验室', 4, 'microscope', {
    suitType: 1,
    areaId: areaIds.xincheng,
    holidayDate: '00:00-00:00',
    businessDesc: '大型仪器对园区企业开放共享，首次使用有工程师陪同。',
  }),
])

// The keys are the `businessType` numbers of the rows above, so a new type needs a label here.
dictionaryOf(27, { 1: '理发', 2: '干洗', 3: '健身房', 4: '文体' })

// Each main area gets its own copy of the three items, since an item carries a single `areaId`.
announcements.addSamples(() =>
  mainAreas.flatMap(areaId => {
    const club = { areaId, dicId: '4', position: 2 }
    return [
      news('健身房更衣室改造完成', '', at(-1, '10:00'), '新增四十个储物柜和两间淋浴房。', club),
      news(
        '职工之家开门了',
        'person-lifting-weights barber-pole t-shirt',
        at(-3, '10:00'),
        '健身、理发、干洗，下楼就到。',
        club,
      ),
      news(
        '午间瑜伽免费开课',
        'person-in-lotus-position lotus',
        at(-5, '10:00'),
        '每天十二点开课，垫子由场馆提供。',
        club,
      ),
    ]
  }),
)

/**
 * Businesses with `suitType` 1 are left out here; their offers are listed by
 * `pageResourceWithProvider`.
 */
const ofClub = () => businesses.where({ suitType: 0, isUse: 0 })

// For the option list, the request body itself is the array of wanted business types.
resource(api, {
  findPageList: ({ input }) => page(ofClub(), input),
  findOptionList: ({ input }) => orNull(ofClub().filter(({ businessType }) => input.includes(businessType))),
})
