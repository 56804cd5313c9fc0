/*
 * Stores the comments on posts and serves them as two levels: comments on the post, and replies
 * below them. However deep a conversation goes, each reply carries the id of the top comment in
 * `commentId` and that of the line it answers in `toCommentId`. Reading, previews and deletion all
 * depend on this. Readers get approved comments only, while deletion looks at all of them.
 */
import * as api from '@/api/momentComment'
import {
  at,
  collection,
  idOf,
  orNull,
  page,
  people,
  picturePath,
  refuse,
  requireOwn,
  resource,
  steps,
  type Call,
} from '../kit'
import { posts, readerFields, review, writtenBy, type Kept } from './momentPosts'

type Comment = Kept<Omit<api.MomentComment, 'replyList'>>
type Line = [author: string, text: string]
/**
 * The index of a post in `posts.rows`, a comment on it, and the replies to that comment. Each reply answers the line
 * before it.
 */
type Thread = [moment: number, ...lines: Line[]]

/**
 * The first line of an entry is the comment and the rest are its replies. The numbers depend on
 * the order of the sample posts, so moving a post there would move its comments to another one.
 */
const threads: Thread[] = [
  [
    0,
    ['陈屿', '可以带狗去吗？'],
    ['周岚', '可以的，牵好绳就行，东侧有宠物饮水点。'],
    ['陈屿', '太好了，周六见！'],
    ['林可', '我也带我家柯基去。'],
  ],
  [0, ['林可', '去年那家手冲咖啡还来吗？'], ['周岚', '来的，摊位在 A12。']],
  [0, ['江一帆', '乐队几点开始？想去拍几张。']],
  [0, ['路过的阿树', '希望多放几个垃圾桶。']],
  [1, ['江一帆', '是湖边那一排吗？隔着马路都闻到了。'], ['林可', '对，靠近图书馆那一段最香。']],
  [1, ['陈屿', '明天中午一起去。']],
  [2, ['林可', '下次开放怎么报名？']],
  [3, ['江一帆', '算我一个，自带球拍。'], ['陈屿', '好，七点职工之家见。']],
  [4, ['周岚', '想要一本，物业这边也想试试。']],
  [5, ['林可', '被你发现了，那是我的固定座位。']],
  [6, ['陈屿', '配速多少？下次带上我。']],
  [8, ['江一帆', '所以链接呢？']],
]

/**
 * A name that is not among `people`, such as "路过的阿树", still gets an id, but no picture.
 */
const personOf = (name: string) => {
  const known = Object.values(people).find(person => person.name === name)
  return { userId: idOf(name), userName: name, userImg: known ? picturePath(name, 'face') : null }
}

export const comments = collection<Comment>('moment-comment', () =>
  threads.flatMap(([moment, ...lines], thread) => {
    const post = posts.rows[moment]
    // Ids follow from the positions of thread and line, so the lines of a thread can point to each
    // other before any of them is stored.
    const idAt = (line: number) => idOf(`moment-comment/${thread}/${line}`)
    const said = lines.map(([author, commentContent], line) => {
      const to = line ? personOf(lines[line - 1][0]) : post
      return {
        id: idAt(line),
        momentId: post.id,
        commentId: line ? idAt(0) : null,
        toCommentId: line ? idAt(line - 1) : null,
        commentContent,
        ...personOf(author),
        userType: 0,
        accountType: 1,
        honor: null,
        toUserId: to.userId,
        toUserName: to.userName,
        toUserImg: to.userImg,
        createTime: at(-1 - Math.floor(moment / 2), `20:${50 - thread * 3 + line * 2}`),
        ipRegion: '广东',
        likedBy: [],
        otherLikes: line ? 0 : (12 - thread) % 7,
        isPending: false,
      }
    })
    // Lines are written in the order they were said but stored with the newest first. `repliesTo`
    // counts on that when it reverses them.
    return said.reverse()
  }),
)

export const publicComments = (momentId: string) => comments.where({ momentId, isPending: false })

/** The approved replies to a comment, the oldest first. */
const repliesTo = (id: string) => comments.where({ commentId: id, isPending: false }).reverse()

function shownTo(call: Call, comment: Comment): api.MomentComment {
  const { likedBy: _likedBy, otherLikes: _otherLikes, isPending: _isPending, ...fields } = comment
  const replies = repliesTo(comment.id)
  // Only the two oldest replies are sent as a preview, while `commentCount` counts all approved
  // ones.
  const previews = replies.slice(0, 2).map(({ userName, toUserId, toUserName, commentContent }) => ({
    userName,
    toUserId,
    toUserName,
    commentContent,
  }))
  return { ...fields, ...readerFields(call, comment), commentCount: replies.length, replyList: orNull(previews) }
}

/**
 * Deleting a post uses this as well, with a test on `momentId`. It removes matching comments
 * whatever their review state.
 */
export function removeComments(isGone: (comment: Comment) => boolean) {
  comments.rows = comments.rows.filter(comment => !isGone(comment))
}

resource(api, {
  findCommentList: call => {
    const { momentId, commentId } = call.input
    // With a `commentId` the list holds the replies to that comment, and `momentId` plays no part.
    // Otherwise replies are left out, as they already appear as previews under their comment.
    const rows = commentId ? repliesTo(commentId) : publicComments(momentId).filter(row => !row.commentId)
    return page(
      rows.map(row => shownTo(call, row)),
      call.input,
    )
  },
  findCommentInfo: call => {
    const comment = comments.find(call.id)
    return comment && !comment.isPending ? shownTo(call, comment) : null
  },
  saveComment: call => {
    const { momentId, toCommentId, commentContent } = call.input
    const post = posts.get(momentId)
    if (post.commentEnable !== 1) refuse('该动态未开放评论')
    if (!commentContent?.trim()) refuse('评论内容不能为空')
    const answered = toCommentId ? comments.get(toCommentId) : undefined
    // Without this check, a reply could be stored under one post while belonging to a conversation
    // on another.
    if (answered && answered.momentId !== post.id) refuse('回复的评论不属于该动态')
    const to = answered ?? post
    // Answering a reply takes over its `commentId`, which keeps the conversation at two levels. If
    // reply B belongs to comment A, an answer to B gets A as `commentId` and B as `toCommentId`.
    comments.add({
      ...writtenBy(call),
      momentId,
      commentId: answered ? (answered.commentId ?? answered.id) : null,
      toCommentId: answered?.id ?? null,
      commentContent,
      toUserId: to.userId,
      toUserName: to.userName,
      toUserImg: to.userImg,
    })
  },
  deleteComment: ({ me, id }) => {
    requireOwn(me, comments.get(id), '只能删除自己的评论')
    // Deleting a top comment takes all its replies along. Deleting a reply removes just that one:
    // answers to it stay, since their `commentId` names the top comment.
    removeComments(comment => comment.id === id || comment.commentId === id)
  },
})

steps('动态评论审核', comments, ({ userName, commentContent }) => `${userName}：${commentContent}`, review(comments))
