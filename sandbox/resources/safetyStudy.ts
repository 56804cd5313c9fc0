/*
 * Supplies the safety lessons as a filtered page or one by one. The samples are turned into
 * records in a single pass, each becoming either a video or an article, and the two handlers only
 * read them.
 */
import * as api from '@/api/safetyStudy'
import { article, at, collection, mentions, page, picturePath, resource, videoPath } from '../kit'
import { dictionaryOf } from './dictionary'

dictionaryOf(30, { 1: '消防安全', 2: '交通安全', 3: '用电安全', 4: '应急自救', 5: '防疫专题' }, ['5'])

/**
 * The shape of lesson decides the kind: a list of texts becomes an article, an object with film a
 * video. An empty subject means no picture.
 */
type Sample = [
  category: number,
  title: string,
  subject: string,
  publisher: string | null,
  lesson: string[] | { film: string },
]

const samples: Sample[] = [
  [1, '灭火器怎么用：提、拔、握、压', 'fire-extinguisher fire', '园区消防站', { film: 'extinguisher' }],
  [
    4,
    '台风来临前，办公室要做的四件事',
    'cloud-with-lightning-and-rain umbrella',
    '园区应急办',
    [
      '一、关紧门窗，把窗台和阳台上的物品移到室内。',
      '二、切断不用的电源，把地面上的设备垫高。',
      '三、车辆不要停在树下和低洼处。',
      '四、留好值班电话，橙色预警后不再外出。',
    ],
  ],
  [2, '骑电动车上班，记住这三条', 'motor-scooter vertical-traffic-light', '园区安保部', { film: 'riding' }],
  [
    3,
    '一个插线板能接多少电器',
    'electric-plug high-voltage',
    '物业工程部',
    [
      '普通插线板最多承受 2500 瓦，一只电热水壶就占去七成。',
      '不要把插线板串在一起，也不要压在地毯和纸箱下面。外壳发烫、变色，请立即停用。',
    ],
  ],
  [
    1,
    '高层办公楼疏散指南',
    'person-running door',
    '园区消防站',
    [
      '听到警报，放下手里的东西，沿绿色指示灯走最近的楼梯，不要乘电梯。',
      '有烟时弯腰前进，用湿毛巾捂住口鼻。到中央草坪集合后，向本层安全员报到。',
    ],
  ],
  [
    4,
    '园区的 AED 在哪里',
    'anatomical-heart ambulance',
    '园区医务室',
    [
      '每栋楼的大堂服务台旁都有一台。',
      '发现有人倒地且没有呼吸，先拨打 120，立即开始胸外按压，同时请人取来 AED，开机后按语音提示操作。',
    ],
  ],
  [
    2,
    '地下车库行车须知',
    '',
    null,
    ['进入车库请开启近光灯，时速不超过 5 公里。', '转弯和上下坡前减速，礼让行人，不要占用消防通道。'],
  ],
]

/**
 * Exactly one of videoUrl and content is filled, in line with contentType 1 or 0. The first two
 * samples are on top, and dates go back four days per position: index 2 was published nine days
 * ago. The garage lesson has an empty subject, so its cover is null and its article starts without
 * a picture.
 */
const studies = collection<api.SafetyStudy>('safety-study', () =>
  samples.map(([category, title, subject, publisher, lesson], index) => ({
    categoryCode: String(category),
    title,
    publisher,
    isTop: index < 2 ? '1' : '0',
    publishTime: at(-1 - index * 4, '14:30'),
    videoCover: subject ? picturePath(subject) : null,
    ...('film' in lesson
      ? { contentType: 1, videoUrl: videoPath(lesson.film), content: null }
      : { contentType: 0, videoUrl: null, content: subject ? article([subject], ...lesson) : article(...lesson) }),
  })),
)

resource(api, {
  // Category and top mark are matched as fields, then the keyword is looked for in the title and
  // the publisher, which may be null.
  findPageList: ({ input, text }) =>
    page(
      studies
        .where({ categoryCode: input.categoryCode, isTop: input.isTop })
        .filter(({ title, publisher }) => mentions(text('keyword'), title, publisher)),
      input,
    ),
  findById: ({ id }) => studies.get(id),
})
