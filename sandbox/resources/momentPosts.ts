import type { MomentEntry, MomentPost } from '@/api/moment'
import { at, collection, idOf, now, orNull, people, picturePath, videoPath, type Call, type SamplePerson } from '../kit'
import { topics } from './momentTopic'

/** A moment or a comment as it is stored, without the fields that are computed whenever somebody reads it. */
export type Kept<Entry extends MomentEntry> = Omit<Entry, 'isLike' | 'isOwn' | 'likeCount' | 'commentCount'> & {
  likedBy: string[]
  /** The number of likes that a sample starts with. Likes that users give in the app are in `likedBy`. */
  otherLikes: number
  /**
   * True until a reviewer approves the moment or comment. Until then, a moment is shown only to its author, and a
   * comment to nobody.
   */
  isPending: boolean
}

export type Post = Kept<MomentPost> & { isPrime: boolean }

type Sample = [
  author: { name: string } & Partial<Post>,
  content: string,
  rest?: Partial<Post> & { pictures?: string[]; topic?: number },
]

const person = ({ id, name }: SamplePerson) => ({ name, userId: id, userImg: picturePath(name, 'face') })
const [lin, chen, jiang] = [people.lin, people.chen, people.jiang].map(person)
const company = (name: string, honor: string) => ({
  name,
  honor,
  userId: idOf(name),
  userImg: picturePath(name, 'logo'),
  userType: 1,
  accountType: 2,
  authName: `${name}有限公司`,
})
const office = {
  name: '云谷新城',
  userId: idOf('云谷新城'),
  userImg: null,
  userType: 1,
  accountType: 4,
  authName: '云谷新城官方账号',
}

const film = {
  recordType: 1,
  mediaType: 2,
  mediaUrl: videoPath('night-run'),
  mediaSuffix: 'webm',
  mediaThumbnail: picturePath('person-running crescent-moon'),
}

const samples: Sample[] = [
  [
    office,
    '水岸市集本周六开市！四十家小店、一支爵士乐队，还有能带走的春天。\n时间：周六 10:00 至 21:00\n地点：新城水岸广场',
    {
      pictures: ['circus-tent', 'saxophone musical-notes', 'bouquet'],
      topic: 0,
      isPrime: true,
      otherLikes: 186,
    },
  ],
  [
    lin,
    '午休绕着中央公园走了一圈，桂花开了。',
    { pictures: ['deciduous-tree', 'blossom herb'], topic: 1, otherLikes: 132 },
  ],
  [
    company('青禾生物', '1,2'),
    '新的细胞培养实验室正式启用。感谢园区朋友们来参观，下个月还会开放一次。',
    { pictures: ['microscope', 'petri-dish', 'test-tube', 'dna'], otherLikes: 95, isPrime: true },
  ],
  [chen, '有人一起组周三晚上的羽毛球局吗？目前三缺一，水平一般，重在出汗。', { topic: 2, otherLikes: 18 }],
  [
    company('云谷智能科技', '4,5'),
    '我们把会议室的空调教会了省电：没人的时候它会自己休息。\n过去一个月，三层楼一共少用了 1,840 度电。做法写成了小册子，想要的朋友留言。\n下一步想试试走廊灯，欢迎园区里做传感器的团队来聊。如果你们的楼层也想参加，告诉我们空调的型号，设备由我们带过去装。\n顺便招一位喜欢折腾硬件的同事。',
    { pictures: ['light-bulb snowflake seedling'], topic: 3, isPrime: true, otherLikes: 121 },
  ],
  [jiang, '图书馆三楼靠窗的位置，下午四点的光最好。', { pictures: ['open-book sun'], topic: 1, otherLikes: 57 }],
  [jiang, '昨晚水岸夜跑的终点，风很好。', { topic: 2, otherLikes: 71, contentType: 3, mediaList: [film] }],
  [
    company('木言建筑', '8'),
    '旧厂房改造的第一版模型完成了，周五下午在一楼大厅展出。',
    {
      pictures: ['factory', 'triangular-ruler pencil', 'building-construction'],
      otherLikes: 64,
      commentEnable: 0,
      isPrime: true,
    },
  ],
  [lin, '新买的折叠车在地铁口被问了三次链接，放在这里统一回答：二手的，骑了两年了。', { otherLikes: 44 }],
]

export const posts = collection<Post>('moment', () =>
  samples.map(([{ name, ...author }, content, { pictures = [], topic, ...rest } = {}], index) => ({
    id: idOf(`moment/${index}`),
    userId: '',
    userName: name,
    userImg: null,
    userType: 0,
    accountType: 1,
    authName: null,
    honor: null,
    content,
    contentType: pictures.length ? 2 : 1,
    mediaList: orNull(
      pictures.map(subject => ({
        recordType: 1,
        mediaType: 1,
        mediaUrl: picturePath(subject, 'square'),
        mediaSuffix: 'svg',
        mediaThumbnail: '',
      })),
    ),
    topicId: topic === undefined ? null : topics.rows[topic].id,
    topicName: topic === undefined ? null : `#${topics.rows[topic].topicName}`,
    createTime: at(-1 - Math.floor(index / 2), `${18 - index}:05`),
    ipRegion: '广东',
    likedBy: [],
    otherLikes: 0,
    isPrime: false,
    isPending: false,
    commentEnable: 1,
    ...author,
    ...rest,
  })),
)

/** The fields that every new moment or comment of the caller starts with. */
export const writtenBy = ({ me }: Call) => ({
  userId: me.id,
  userName: me.nickName,
  userImg: me.headPortrait || null,
  userType: 0,
  accountType: 1,
  honor: null,
  createTime: now(),
  ipRegion: '广东',
  likedBy: [],
  otherLikes: 0,
  isPending: true,
})

export const readerFields = ({ me }: Call, { likedBy, otherLikes, userId }: Kept<MomentEntry>) => ({
  likeCount: otherLikes + likedBy.length,
  isLike: likedBy.includes(me.id) ? 1 : 0,
  isOwn: userId === me.id ? 1 : 0,
})

type Reviewed = { id: string; isPending: boolean }

/**
 * The buttons on the office page for a moment, a circle post or a comment that awaits review: 通过 approves it, 驳回
 * deletes it.
 */
export const review = (records: { remove: (id: string) => void }) => ({
  通过: { when: (row: Reviewed) => row.isPending, run: (row: Reviewed) => void (row.isPending = false) },
  驳回: { when: (row: Reviewed) => row.isPending, run: (row: Reviewed) => records.remove(row.id) },
})
