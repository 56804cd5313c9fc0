/*
 * Builds the sample news and the comments on them. A news row starts from defaults that depend on
 * its position in the list, and the sample's own fields override these. The comments are derived
 * from the finished news rows, so the position and the settings of a news item also decide which
 * remarks it gets.
 */
import type * as api from '@/api/newsRelease'
import { article, at, collection, lastDayAt, people, picture, videoPath } from '../kit'

/**
 * `likeNum` is the total, and `likedBy` names only the users who liked the row in the app. The
 * samples start with a total but an empty list, so the two needn't agree; change them together
 * through `like`.
 */
export interface Liked {
  likeNum: number
  likedBy: string[]
}

/**
 * `hasLike` and `commentNumShow` are left out because they are worked out for each reader.
 * `likeNum` comes from `Liked` instead, as a plain number that can be calculated with.
 */
export type Release = Omit<api.NewsRelease, 'hasLike' | 'likeNum' | 'commentNumShow'> &
  Liked & {
    /** 3 for published news, 4 for news that was taken down again. */
    status: number
    /** Shows the news in the carousel on the portal's home page. */
    isRotation: boolean
  }

type Sample = [
  title: string,
  story: string,
  subjects: string[],
  sourceFrom: string,
  showType: number,
  rest?: Partial<Release>,
]

/**
 * For a video, `content` is a JSON list with the address of the file instead of an article. It
 * takes effect only as part of `rest`, which replaces the generated article; that is why the
 * stories of the video samples are empty.
 */
const film = (name: string) => ({ contentType: 2, showType: 1, content: JSON.stringify([{ url: videoPath(name) }]) })

/**
 * Keep the newest news first: dates and counts are derived from the position, so moving an entry
 * changes both.
 */
const samples: Sample[] = [
  [
    '新城中央公园周末开放夜跑步道',
    '步道环湖一圈三公里，全程铺了塑胶，灯光亮到晚上十一点。南门设有免费的储物柜和直饮水，每周六还有领跑员带队。',
    ['person-running deciduous-tree crescent-moon'],
    '云谷新城',
    1,
    { isTop: 1, isRotation: true, hotTop: 1 },
  ],
  [
    '地铁 9 号线云谷新城站进入试运行，早高峰每 4 分钟一班',
    '试运行期间暂不载客，预计下月正式开通。车站设四个出口，B 口经地下通道直达园区，到市中心只要二十五分钟。',
    ['metro', 'station', 'ticket'],
    '新城发布',
    2,
    { displayStatus: 3, isRotation: true },
  ],
  ['两分钟看完新城图书馆', '', ['books potted-plant'], '新城影像', 1, { ...film('library'), displayStatus: 1 }],
  [
    '人才公寓三期本月选房，房源和时间表在这里',
    '三期共 420 套，以单间和一房一厅为主，家电齐全。选房按积分排序，请提前在“人才安居”中核对申报信息。',
    ['houses key'],
    '云谷园区运营',
    0,
    { displayStatus: 2 },
  ],
  [
    '创业补贴申报指南：五个常见的疏漏',
    '最常见的是社保月份不连续、租赁合同没有备案、发票抬头不一致、漏盖骑缝章，以及错过补正期限。提交前请逐项核对。',
    [],
    '企业服务中心',
    0,
    { contentType: 0 },
  ],
  [
    '水岸市集回来了，四十家小店等你来逛',
    '手作、鲜花、烘焙和旧书，摊位从码头一直摆到桥下。周六、周日下午三点开市，天黑以后有乐队演出。',
    ['circus-tent balloon', 'bouquet', 'pretzel'],
    '新城生活',
    2,
    { isRotation: true, displayStatus: 2 },
  ],
  [
    '新能源车充电位增加一倍，地下二层全部启用',
    '地下二层新增 120 个充电位，其中快充 24 个。夜间十一点以后按谷时电价计费，充满后请及时挪车。',
    ['automobile electric-plug'],
    '云谷园区运营',
    0,
  ],
  ['工程师的一天：在云谷写代码是什么感觉', '', ['technologist hot-beverage'], '新城影像', 1, film('engineer')],
  [
    '雨季出行提醒：接驳巴士临时停靠点调整',
    '暴雨预警期间，东门站临时移到 2 号楼雨棚下，发车时间不变。请留意站台的提示牌。',
    [],
    '新城发布',
    0,
    { contentType: 0 },
  ],
  [
    '儿童托管中心开始秋季报名',
    '中心接收两到六岁的孩子，托管到晚上七点，提供午餐和点心。园区员工凭企业认证报名，额满为止。',
    ['teddy-bear balloon'],
    '新城生活',
    0,
    { displayStatus: 1 },
  ],
  [
    '青禾生物的新实验室长什么样',
    '两千平方米的空间里，一半留给了自动化设备。过去要做一周的筛选实验，现在一个晚上就能出结果。',
    ['microscope', 'test-tube', 'petri-dish'],
    '园区产业观察',
    2,
  ],
  [
    '屋顶农场第一批番茄熟了',
    '四月种下的两百株番茄迎来了第一次收获。周五中午开放采摘，每人一小篮，记得自带容器。',
    ['tomato seedling basket'],
    '新城生活',
    1,
  ],
  [
    '园区羽毛球联赛进入八强',
    '三十二支队伍经过三周小组赛，八强全部产生。淘汰赛周四晚七点在体育馆开打，欢迎到场助威。',
    ['badminton trophy'],
    '新城体育',
    0,
  ],
  [
    '小微企业用电优惠政策延长至年底',
    '符合条件的企业不用申请，电费账单将自动按九五折结算。已经缴纳的部分在下期账单中抵扣。',
    [],
    '企业服务中心',
    0,
    { contentType: 0, isComment: 1, sourceType: 1 },
  ],
  ['下班以后，跟着夜跑团绕湖一圈', '', ['person-running crescent-moon'], '新城体育', 1, film('night-run')],
  ['九秒钟逛完水岸市集', '', ['circus-tent pretzel'], '新城生活', 1, film('market')],
  ['一颗番茄在屋顶上的九十天', '', ['tomato seedling'], '新城生活', 1, { ...film('tomato'), releaseAvatar: null }],
]

export const releases = collection<Release>('news-release', () =>
  samples.map(([title, story, subjects, sourceFrom, showType, rest], index) => {
    // Two news items share a day, and the hour falls by one with each item: the first two come out
    // at 17:20 and 16:20, the next two a day earlier at 15:20 and 14:20. The ninth starts again at
    // 17:20, but four days before the first, so the order stays strictly descending.
    const releaseTime = at(lastDayAt('18:00') - Math.floor(index / 2), `${17 - (index % 8)}:20`)
    // A video appears under the name and logo of its source, all other news under 云谷新城.
    const releaseName = rest?.contentType === 2 ? sourceFrom : '云谷新城'
    // The counts shrink with the position. The last of the 17 samples has 2860 - 16 * 153 = 412
    // views, 28 likes and 2 forwards; from a nineteenth sample on, `forwardNum` would be negative.
    // `rest` must stay last to override the defaults.
    return {
      title,
      sourceFrom,
      showType,
      contentType: 1,
      status: 3,
      isTop: 0,
      hotTop: 0,
      displayStatus: 0,
      releaseName,
      releaseAvatar: picture(releaseName, 'logo'),
      sourceType: 0,
      coverUrl: subjects.length ? picture(subjects, rest?.isRotation ? 'banner' : 'cover') : null,
      browseNum: 2860 - index * 153,
      likeNum: 236 - index * 13,
      likedBy: [],
      forwardNum: 34 - index * 2,
      releaseTime,
      updateTime: releaseTime,
      content: article(story, ...subjects.map((subject): [string] => [subject]), '更多消息请关注园区公告。'),
      isComment: 0,
      commentShow: 1,
      isRotation: false,
      ...rest,
    }
  }),
)

/**
 * Only the author's id is stored; the name and picture are added when the comments are read.
 */
type Comment = Liked & { id: string; releaseId: string; userId: string; content: string; createTime: string }

/**
 * Each news item takes a run of these remarks, from `index % 3` up to `5 - index % 2`: the first
 * item gets all five, the second gets the second to fourth, the third gets the last three. An end
 * of 0 leaves none where comments are closed. Within a run, the minutes go 25, 32, 39 and so on,
 * after the release at minute 20, and the likes go 12, 7, 2 and then 0. Reversing each run puts
 * its latest remark first.
 */
const remarks: [{ id: string }, string][] = [
  [people.chen, '等这个消息好久了，已经转给同事。'],
  [
    people.zhou,
    '上周路过的时候就注意到了，比想象中还要好。希望以后这样的消息能提前几天发，我们团队想一起安排时间；如果能在日历里直接加个提醒就更方便了，谢谢园区的各位。',
  ],
  [people.lin, '新城越来越有生活气息了。'],
  [people.jiang, '收藏了，周末就去看看。'],
  [people.su, '不在园区上班的也可以来吗？'],
]

/** The comments on the news, the newest first. */
export const comments = collection<Comment>('news-comment', () =>
  releases.rows.flatMap(({ id: releaseId, releaseTime, isComment }, index) =>
    remarks
      .slice(index % 3, isComment ? 0 : 5 - (index % 2))
      .map(([{ id: userId }, content], place) => ({
        releaseId,
        userId,
        content,
        createTime: releaseTime.replace(':20:', `:${25 + place * 7}:`),
        likeNum: Math.max(0, 12 - place * 5),
        likedBy: [],
      }))
      .reverse(),
  ),
)
