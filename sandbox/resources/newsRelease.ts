import * as api from '@/api/newsRelease'
import { at, collection, page, picture, resource, video } from '../kit'

interface Release extends api.NewsRelease {
  content: string
  contentUrl: string
  /** Shown in the carousel of the portal's home. */
  isRotation: boolean
}

type Sample = [title: string, subjects: string[], sourceFrom: string, showType: number, rest?: Partial<Release>]

const film = (subject: string) => ({ contentType: 2, showType: 1, contentUrl: video(subject) })

const samples: Sample[] = [
  [
    '新城中央公园周末开放夜跑步道',
    ['person-running deciduous-tree crescent-moon'],
    '云谷新城',
    1,
    { isTop: 1, isRotation: true, hotTop: 1 },
  ],
  [
    '地铁 9 号线云谷新城站进入试运行，早高峰每 4 分钟一班',
    ['metro', 'station', 'ticket'],
    '新城发布',
    2,
    { displayStatus: 3, isRotation: true },
  ],
  ['两分钟看完新城图书馆', ['books potted-plant'], '新城影像', 1, { ...film('books potted-plant'), displayStatus: 1 }],
  ['人才公寓三期本月选房，房源和时间表在这里', ['houses key'], '云谷园区运营', 0, { displayStatus: 2 }],
  ['创业补贴申报指南：五个常见的疏漏', [], '企业服务中心', 0, { contentType: 0 }],
  [
    '水岸市集回来了，四十家小店等你来逛',
    ['circus-tent balloon', 'bouquet', 'pretzel'],
    '新城生活',
    2,
    { isRotation: true, displayStatus: 2 },
  ],
  ['新能源车充电位增加一倍，地下二层全部启用', ['automobile electric-plug'], '云谷园区运营', 0],
  [
    '工程师的一天：在云谷写代码是什么感觉',
    ['technologist hot-beverage'],
    '新城影像',
    1,
    film('technologist hot-beverage'),
  ],
  ['雨季出行提醒：接驳巴士临时停靠点调整', [], '新城发布', 0, { contentType: 0 }],
  ['儿童托管中心开始秋季报名', ['teddy-bear balloon'], '新城生活', 0, { displayStatus: 1 }],
  ['青禾生物的新实验室长什么样', ['microscope', 'test-tube', 'petri-dish'], '园区产业观察', 2],
  ['屋顶农场第一批番茄熟了', ['tomato seedling basket'], '新城生活', 1],
  ['园区羽毛球联赛进入八强', ['badminton trophy'], '新城体育', 0],
  ['小微企业用电优惠政策延长至年底', [], '企业服务中心', 0, { contentType: 0 }],
]

const releases = collection<Release>('news-release', () =>
  samples.map(([title, subjects, sourceFrom, showType, rest], index) => ({
    title,
    sourceFrom,
    showType,
    contentType: 1,
    isTop: 0,
    hotTop: 0,
    displayStatus: 0,
    releaseName: '云谷新城',
    coverUrl: subjects.length ? picture(subjects, rest?.isRotation ? 'banner' : 'cover') : null,
    browseNum: 2860 - index * 173,
    commentNumShow: 42 - index * 3,
    releaseTime: at(-Math.floor(index / 2), `${17 - index}:20`),
    content: `<p>${title}。</p><p>更多消息请关注园区公告。</p>`,
    contentUrl: '',
    isRotation: false,
    ...rest,
  })),
)

const pinnedFirst = (field: 'isTop' | 'hotTop') => (a: Release, b: Release) => b[field] - a[field]

resource(api, {
  findRotationList: () => releases.rows.filter(({ isRotation }) => isRotation),
  findPageListApp: ({ input }) => page(releases.rows.toSorted(pinnedFirst('isTop')), input),
  findHotList: ({ input }) =>
    page(
      releases.rows.toSorted((a, b) => pinnedFirst('hotTop')(a, b) || b.browseNum - a.browseNum),
      input,
    ),
})
