/*
 * Holds the questions that users put to providers nearby and all comments: reviews of providers
 * and the messages within a consultation. Both sorts of comment share one collection, where
 * `bizType` is 1 for messages and 2 for reviews, and `subjectId` is the id of the consultation or
 * of the provider. Each comment keeps the ids of the users who like it, from which the count and
 * the reader's own mark are worked out on reading. A reply from the administrator adds a message
 * and marks the consultation as answered.
 */
import * as commentApi from '@/api/aroundComment'
import * as likeApi from '@/api/aroundLike'
import * as consultApi from '@/api/consultApi'
import {
  at,
  collection,
  idOf,
  mark,
  mediaList,
  menuEntry,
  now,
  orNull,
  page,
  people,
  picture,
  picturePath,
  refuse,
  requireOwn,
  resource,
  steps,
  uploadedMedia,
  type Call,
} from '../kit'
import { categories, providerByCode, providers } from './aroundProvider'

type Consultation = consultApi.AroundConsultation & { userId: string }
/**
 * The two omitted fields are derived from `likedBy` for each reader, so they cannot be stored.
 */
type Comment = Omit<commentApi.AroundComment, 'likeCount' | 'currentUserLike'> & { likedBy: string[] }

/**
 * Copies the provider's names into the consultation. An unknown code is refused by
 * `providerByCode`; an unknown category only leaves the category name null.
 */
function addressedTo(code: string) {
  const { providerCode, providerName, categoryCode } = providerByCode(code)
  return { providerCode, providerName, categoryName: categories.where({ categoryCode })[0]?.alias ?? null }
}

/**
 * `provider` is an index into the sample providers: 4 is the sushi restaurant and 6 the florist.
 * Inserting a provider before them would send these questions to the wrong shop.
 */
const questions: [provider: number, title: string, content: string, replyStatus: number, pictures: string[]][] = [
  [4, '部门聚餐包间', '下周五晚上十六个人聚餐，有没有能坐下的包间？需要提前多久预订？', 1, ['sushi', 'fried-shrimp']],
  [6, '前台每周鲜花', '公司前台想订每周一花，类似图里这种风格，一个季度大概多少钱？', 0, ['bouquet']],
  [3, '羽绒服清洗', '长款羽绒服清洗需要几天？可以到 3 号楼前台取送吗？', 1, []],
  [2, '企业团体卡', '我们有二十位同事想一起办年卡，请问有没有团体价格？', 0, []],
]

/**
 * The samples lie four days apart: day -2, -6, -10 and -14.
 */
const consultations = collection<Consultation>('consultation', () =>
  questions.map(([provider, title, content, replyStatus, pictures], index) => ({
    ...addressedTo(providers.rows[provider].providerCode),
    userId: people.lin.id,
    userAvatar: picturePath(people.lin.name, 'face'),
    title,
    content,
    replyStatus,
    mediaResource: mediaList(pictures),
    createTime: at(-2 - index * 4, '09:40'),
  })),
)

const administrator = { userType: '1', userName: '管理员', userAvatar: picture('管理员', 'logo') }
const user = (userName: string) => ({ userType: '2', userName, userAvatar: picturePath(userName, 'face') })
/**
 * A function rather than a constant, so that each comment gets a `likedBy` array of its own. With
 * a shared array, a like for one comment would count for all.
 */
const message = (subjectId: string) => ({ bizType: '1', subjectId, score: null, likedBy: [] })

/**
 * What the administrator and the user wrote in turn about a consultation, the oldest message first. The keys are
 * indexes of `questions`.
 */
const threads: Record<number, string[]> = {
  0: [
    '您好，已帮您联系商家，最大的包间可以坐十八位。',
    '太好了，包间有最低消费吗？',
    '没有最低消费，建议提前三天预订。',
    '有两位同事不吃生食，可以安排吗？',
    '可以，商家会准备烤物和天妇罗套餐。',
    '那就订周五晚上六点半，谢谢！',
    '已为您预留，到店报手机尾号即可。',
  ],
  2: ['您好，羽绒服一般三天可取，每天下午四点在各楼前台统一取送。'],
}

const opinions: [name: string, score: number, content: string][] = [
  [people.chen.name, 5, '离园区很近，午休走过去刚刚好，已经是回头客了。'],
  [people.zhou.name, 4, '环境干净，店员很热情，就是高峰期要等一会儿。'],
  ['13900139021', 3, '中规中矩，用代金券比较划算。'],
  [people.jiang.name, 5, '同事推荐来的，没有失望，出示工牌还有折扣。'],
]

/**
 * Providers without pictures get no reviews. The others get four, three or two, by the remainder
 * of `place` divided by 3.
 */
function sampleReviews({ id, mediaResource }: (typeof providers.rows)[number], place: number): Comment[] {
  if (!mediaResource) return []
  // Earlier opinions have more likes: the slice leaves 3, 2, 1 and 0 users. The minutes are 26 +
  // `place`, which is a valid time up to place 33. The third writer has no picture, which shows
  // how a missing one looks.
  return opinions.slice(0, 4 - (place % 3)).map(([name, score, content], index) => ({
    id: idOf(`review/${place}/${index}`),
    ...user(name),
    ...(index === 2 && { userAvatar: null }),
    bizType: '2',
    subjectId: id,
    score,
    content,
    mediaResource: orNull(mediaResource.slice(0, [3, 0, 0, 1][index])),
    createTime: at(-1 - index * 3, `1${index + 2}:${26 + place}`),
    likedBy: [people.su.id, people.zhou.id, people.lin.id].slice(index),
  }))
}

/**
 * Even indexes are the administrator's, odd ones the user's. Ids and times are set before the
 * order is reversed, so the newest message comes first with the latest time. The hour is "1"
 * followed by the index, from 10:12 on, which allows ten messages at most.
 */
const sampleThread = ({ id, createTime }: Consultation, place: number) =>
  (threads[place] ?? [])
    .map((content, index) => ({
      id: idOf(`consultation/${place}/${index}`),
      ...message(id),
      ...(index % 2 ? user(people.lin.name) : administrator),
      content,
      createTime: `${createTime?.slice(0, 10)} 1${index}:12:00`,
    }))
    .reverse()

const comments = collection<Comment>('aroundComment', () => [
  ...providers.rows.flatMap(sampleReviews),
  ...consultations.rows.flatMap(sampleThread),
])

/**
 * The comments with this `subjectId`. Everybody may read the reviews of a provider, but only the person who asked may
 * read the messages of a consultation.
 */
function commentsOn({ me }: Call, id: string) {
  // The id may belong to a provider, so finding no consultation is normal here and means that the
  // comments are open to everybody.
  const consultation = consultations.find(id)
  if (consultation) requireOwn(me, consultation, '只能查看自己的咨询')
  return comments.rows.filter(({ subjectId }) => subjectId === id)
}

resource(commentApi, {
  // `likedBy` is taken out, so readers do not see who liked a comment. No likes are sent as null
  // instead of 0, and the reader's own mark is 1 for liked and 2 for not.
  mobPageComment: call =>
    page(
      commentsOn(call, call.input.subjectId).map(({ likedBy, ...comment }) => ({
        ...comment,
        likeCount: likedBy.length || null,
        currentUserLike: likedBy.includes(call.me.id) ? 1 : 2,
      })),
      call.input,
    ),
  findStatisticsInfo: call => {
    const scores = commentsOn(call, call.input.subjectId).map(({ score }) => score ?? 0)
    // Leaves early because `reduce` without a start value throws on an empty array.
    if (!scores.length) return {}
    // For the scores 5, 4, 3 and 5 the average is 17 / 4 = 4.25, with `scoreH` 3 and `scoreM` 1.
    // The low scores are what remains of the total.
    return {
      total: scores.length,
      avgScore: scores.reduce((sum, score) => sum + score) / scores.length,
      scoreH: scores.filter(score => score > 3).length,
      scoreM: scores.filter(score => score === 3).length,
    }
  },
  // A missing score becomes 0, which the check for reviews below refuses.
  publishComment: ({ me, input: { bizType, subjectId, content, score = 0, commentMediaListStr } }) => {
    if (!content?.trim()) refuse('请输入内容')
    // `||` also passes over an empty nickname or real name, so the phone number is the last
    // resort.
    const writer = { userType: '2', userName: me.nickName || me.realName || me.phone, userAvatar: me.headPortrait }
    const comment = { ...message(subjectId), ...writer, content, createTime: now() }
    // Only the person who asked may add messages. This leaves `replyStatus` as it is: only the
    // administrator's reply changes it.
    if (bizType === '1') {
      requireOwn(me, consultations.get(subjectId), '只能回复自己的咨询')
      comments.add(comment)
      return
    }
    providers.get(subjectId)
    if (![1, 2, 3, 4, 5].includes(score)) refuse('请选择推荐度')
    // Overrides the message defaults, so any `bizType` other than 1 is stored as a review.
    comments.add({ ...comment, bizType: '2', score, mediaResource: uploadedMedia(commentMediaListStr) })
  },
})

// Both calls change the array inside the stored comment. They name the comment differently:
// `recordId` when liking, `targetId` when taking the like back.
resource(likeApi, {
  save: ({ me, input }) => mark(comments.get(input.recordId).likedBy, me),
  cancelLike: ({ me, input }) => mark(comments.get(input.targetId).likedBy, me, false),
})

resource(consultApi, {
  mobFindPage: ({ me, input }) => page(consultations.where({ userId: me.id, replyStatus: input.replyStatus }), input),
  // The provider's names are looked up here and not taken from the input, so a consultation cannot
  // name an unknown provider.
  save: ({ me, input: { providerCode, title, content, consultMediaListStr } }) => {
    if (!title?.trim() || !content?.trim()) refuse('请填写咨询主题和内容')
    consultations.add({
      ...addressedTo(providerCode),
      userId: me.id,
      userAvatar: me.headPortrait,
      title,
      content,
      replyStatus: 0,
      mediaResource: uploadedMedia(consultMediaListStr),
      createTime: now(),
    })
  },
})

steps('周边咨询', consultations, ({ providerName, title }) => `${providerName}：${title}`, {
  回复: {
    ask: '回复内容',
    // The message and the status belong together: without the second line, the question would stay
    // in the user's list of unanswered ones.
    run: (consultation, content) => {
      comments.add({ ...message(consultation.id), ...administrator, content, createTime: now() })
      consultation.replyStatus = 1
    },
  },
})

const entry = { text: '我的咨询', icon: 'help', pagePath: '/pages/special-around/consult/records' }
menuEntry({ parent: 'replace-account_list', ...entry }, { parent: 'user-things', ...entry })
