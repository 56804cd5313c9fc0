/*
 * Runs each area's feed of posts with likes, comments, hiding and reports. Stored rows hold raw
 * facts, such as the ids of those who liked a post, and `shownTo` works out counts and ownership
 * for the caller. A new post has `isPending` set and stays out of `list` until that is cleared; a
 * new comment waits only where its post asks for checking. Comments point to their post through
 * `circleId`, so deleting a post has to take them along.
 */
import * as api from '@/api/circle'
import {
  areaIds,
  at,
  collection,
  idOf,
  mainAreas,
  mark,
  menuEntry,
  now,
  orNull,
  page,
  people,
  picture,
  picturePath,
  refuse,
  requireOwn,
  requireRole,
  resource,
  steps,
  video,
  type Call,
} from '../kit'
import { dictionaryOf } from './dictionary'
import { reports } from './moment'
import { review } from './momentPosts'

type Post = Omit<api.CirclePost, 'likeNum' | 'isLike' | 'commentNum' | 'isOwn'> & {
  userId: string
  areaId: string
  likedBy: string[]
  /** The number of likes that a sample post starts with. Likes that users give in the app are in `likedBy`. */
  otherLikes: number
  /**
   * Ids of the users who chose not to see this post; others still get it in `list`.
   */
  hiddenFrom: string[]
  isPending: boolean
}
type Comment = Omit<api.CircleComment, 'isOwn'> & { circleId: string; isPending: boolean }
type Person = { id: string; name: string }

const { lin, chen, jiang, zhou } = people
const stranger = { id: idOf('三楼的老唐'), name: '三楼的老唐' }
/**
 * Compares the object itself, so the stranger must be passed as this constant and not as a copy.
 */
const faceOf = (person: Person) => (person === stranger ? null : picturePath(person.name, 'face'))
const album = (...subjects: string[]) => ({ circleAudio: picture(subjects, 'cover', 'portrait', 'square') })

/**
 * The optional third member of a comment is the person it answers.
 */
const samples: [author: Person, content: string, rest: Partial<Post>, comments?: [Person, string, to?: Person][]][] = [
  [
    chen,
    '雨停了，3 号楼天台看到一整条彩虹，全组都跑上去拍照。',
    album('rainbow', 'sun-behind-cloud office-building', 'camera'),
    [
      [jiang, '我在 1 号楼只看到半条。'],
      [chen, '下次来我们这边看。', jiang],
      [lin, '原图发我一份，做桌面。'],
    ],
  ],
  [
    lin,
    '食堂二楼新开的饺子窗口，虾仁三鲜的值得排队。',
    album('dumpling', 'steaming-bowl chopsticks'),
    [
      [chen, '几点去人少？'],
      [lin, '十一点四十之前。', chen],
      [stranger, '醋也是自己调的，不错。'],
    ],
  ],
  [jiang, '园区夜跑第十二期，五公里全员完赛！', { audioType: 2, circleAudio: video('person-running crescent-moon') }],
  [zhou, '本周四 22:00 起清洗 B1 停车场地面，请大家提前把车挪到 B2，谢谢配合。', { commentStatus: 1 }],
  [
    stranger,
    '在东门长椅上捡到一串钥匙，挂着一只小黄鸭，已经交到服务中心前台。',
    { circleAudio: null, commentCheck: 1 },
    [[jiang, '是我同事的，太感谢了！']],
  ],
  [chen, '大橘今天也准时在 2 号楼门口上班。', album('cat potted-plant')],
  [lin, '工位上的绿萝爬到隔壁组去了，有想要的可以来剪一枝。', album('potted-plant', 'herb', 'seedling')],
]

/**
 * Posts and comments both compute the id from area and position, so the samples link up without a
 * lookup.
 */
const postId = (areaId: string, index: number) => idOf(`circle/${areaId}/${index}`)
/**
 * A function, so that each post gets arrays of its own. With shared ones, a like on one post would
 * count on the others.
 */
const fresh = () => ({ commentStatus: 0, commentCheck: 0, likedBy: [], otherLikes: 0, hiddenFrom: [] })

/**
 * Position 0 gets 17:26 one day back and 38 likes; position 6 gets 11:26 seven days back and 38 -
 * 30 = 8.
 */
const posts = collection<Post>('circle', () =>
  mainAreas.flatMap(areaId =>
    samples.map(([author, content, rest], index) => ({
      ...fresh(),
      id: postId(areaId, index),
      areaId,
      userId: author.id,
      nickName: author.name,
      userHeadImg: faceOf(author),
      content,
      audioType: 1,
      circleAudio: '[]',
      createTime: at(-1 - index, `${17 - index}:26`),
      otherLikes: 38 - index * 5,
      isPending: false,
      ...rest,
    })),
  ),
)

/**
 * Sample comments are stored latest first, and `commentsOf` turns them round again: lines at
 * 18:12, 18:21 and 18:30 are read in that order.
 */
const comments = collection<Comment>('circle-comment', () =>
  mainAreas.flatMap(areaId =>
    samples.flatMap(([, , , said = []], index) =>
      said
        .map(([author, commentContent, to], line) => ({
          circleId: postId(areaId, index),
          userId: author.id,
          userName: author.name,
          userImg: faceOf(author),
          toUserId: to?.id ?? null,
          toUserName: to?.name ?? null,
          commentContent,
          createTime: at(-1 - index, `18:${12 + line * 9}`),
          isPending: false,
        }))
        .reverse(),
    ),
  ),
)

/**
 * Pending comments drop out here, so they are neither listed nor counted, and a reply cannot refer
 * to them.
 */
const commentsOf = (circleId: string) => comments.where({ circleId, isPending: false }).reverse()
const postOf = ({ text }: Call) => posts.get(text('circleId'))

function requireCircle({ area }: Call) {
  if (area.id === areaIds.hupan) refuse('该园区未开启园圈功能')
}

/**
 * Takes out the author's id and the lists of other users before the post is sent. `likeNum` adds
 * both sources: 38 sample likes and two ids in `likedBy` show as 40.
 */
function shownTo({ me }: Call, post: Post): api.CirclePost {
  const { userId, likedBy, otherLikes, hiddenFrom: _hiddenFrom, isPending: _isPending, ...fields } = post
  return {
    ...fields,
    likeNum: otherLikes + likedBy.length,
    isLike: likedBy.includes(me.id) ? 1 : 0,
    commentNum: commentsOf(post.id).length,
    isOwn: userId === me.id ? 1 : 0,
  }
}

resource(api, {
  list: call => {
    requireCircle(call)
    // The filter makes no exception for authors, who do not see their own post either while it is
    // pending.
    const rows = posts
      .where({ areaId: call.area.id, isPending: false })
      .filter(({ hiddenFrom }) => !hiddenFrom.includes(call.me.id))
      .map(post => shownTo(call, post))
    return page(rows, call.input)
  },
  circlePublish: call => {
    requireCircle(call)
    const { me, area, input } = call
    if (!input.content) refuse('发布内容不能为空')
    // `fresh` leaves comments open and unchecked, so comments on posts made in the app appear at
    // once.
    posts.add({
      ...fresh(),
      areaId: area.id,
      userId: me.id,
      nickName: me.nickName,
      userHeadImg: me.headPortrait || null,
      content: input.content,
      audioType: input.audioType,
      circleAudio: input.circleAudio,
      createTime: now(),
      isPending: true,
    })
  },
  praise: call => mark(postOf(call).likedBy, call.me),
  unpraise: call => mark(postOf(call).likedBy, call.me, false),
  del: call => {
    const { id } = requireOwn(call.me, postOf(call), '只能删除自己的动态')
    posts.remove(id)
    // Otherwise the comments would stay behind with a `circleId` that no longer leads to a post,
    // which `delComment` needs to find the post's author.
    comments.rows = comments.rows.filter(({ circleId }) => circleId !== id)
  },
  shield: call => mark(postOf(call).hiddenFrom, call.me),
  report: call => {
    if (!call.input.content) refuse('请输入举报原因')
    // The text is copied, so the report can still be read after the post is deleted.
    reports.add({ reporter: call.me.nickName, subject: `园圈“${postOf(call).content}”`, reason: call.input.content })
  },
  commentByCircleId: call =>
    orNull(
      commentsOf(postOf(call).id).map(({ isPending: _isPending, ...comment }) => ({
        ...comment,
        isOwn: comment.userId === call.me.id ? 1 : 0,
      })),
    ),
  comment: call => {
    requireRole(call, 'member')
    const { me, input } = call
    const post = postOf(call)
    if (post.commentStatus === 1) refuse('该动态已关闭评论')
    if (!input.content?.trim()) refuse('评论内容不能为空')
    // A reply names a user and not a comment. The name comes from that user's earliest visible
    // comment on this post; without one, the new comment is stored as a plain one with both
    // `toUser` fields null.
    const answered = commentsOf(post.id).find(({ userId }) => userId === input.userId)
    comments.add({
      circleId: post.id,
      userId: me.id,
      userName: me.nickName,
      userImg: me.headPortrait || null,
      toUserId: answered?.userId ?? null,
      toUserName: answered?.userName ?? null,
      commentContent: input.content,
      createTime: now(),
      isPending: post.commentCheck === 1,
    })
  },
  delComment: ({ me, text }) => {
    const { id, userId, circleId } = comments.get(text('commentId'))
    // The author of a post may also delete the comments of others under it.
    if (userId !== me.id && posts.get(circleId).userId !== me.id) refuse('只能删除自己的评论')
    comments.remove(id)
  },
})

steps('园圈审核', posts, ({ nickName, content }) => `${nickName}：${content}`, review(posts))
steps('园圈评论审核', comments, ({ userName, commentContent }) => `${userName}：${commentContent}`, review(comments))

dictionaryOf(22, { 1: '色情低俗', 2: '广告骚扰', 3: '不实信息', 4: '人身攻击', 5: '违法违规', 6: '其他' })
menuEntry({ parent: 'discover-tab-list', menuCode: 'discover-moments', text: '园圈', order: 30 })
