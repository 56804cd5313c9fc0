/*
 * Serves the community feed: posts, topics, read counts, likes and reports. The posts, comments
 * and topics live in other modules, and the handlers here read and change those shared
 * collections. Before a post goes out, `shownTo` removes its internal fields and adds those that
 * depend on the reader. Posts that are still pending are hidden from everyone but their author and
 * are left out of the topic counts.
 */
import * as api from '@/api/moment'
import * as likeApi from '@/api/momentLike'
import * as readApi from '@/api/momentRead'
import * as reportApi from '@/api/momentReport'
import * as topicApi from '@/api/momentTopic'
import {
  collection,
  mark,
  mentions,
  menuEntry,
  orNull,
  page,
  refuse,
  requireOwn,
  resource,
  steps,
  type Call,
} from '../kit'
import { comments, publicComments, removeComments } from './momentComment'
import { posts, readerFields, review, writtenBy, type Post } from './momentPosts'
import { topics } from './momentTopic'

function shownTo(call: Call, post: Post): api.MomentPost {
  // Who liked a post and its review state stay on the server. The underscore names exist only to
  // take these fields out of `fields`.
  const { likedBy: _likedBy, otherLikes: _otherLikes, isPrime: _isPrime, isPending: _isPending, ...fields } = post
  return { ...fields, ...readerFields(call, post), commentCount: publicComments(post.id).length }
}

resource(api, {
  findMomentList: call => {
    const { tag, topicId } = call.input
    // Under "mine" the author sees pending posts too; under every other tag they are left out. An
    // unknown tag or "hot" adds no further filter.
    const chosen = posts.rows.filter(
      post =>
        (tag === 'mine' ? post.userId === call.me.id : !post.isPending) &&
        (tag !== 'prime' || post.isPrime) &&
        (tag !== 'topic' || post.topicId === topicId),
    )
    // The like count is added by `shownTo`, so this must come before the sort for "hot". Posts
    // with equal counts keep their stored order, since the sort is stable.
    const rows = chosen.map(post => shownTo(call, post))
    return page(tag === 'hot' ? rows.toSorted((a, b) => Number(b.likeCount) - Number(a.likeCount)) : rows, call.input)
  },
  findMomentInfo: call => {
    const post = posts.find(call.id)
    // A pending post of someone else gives the same null as a missing one, so the reply does not
    // reveal that it exists.
    return post && (!post.isPending || post.userId === call.me.id) ? shownTo(call, post) : null
  },
  saveMoment: call => {
    const { content, contentType, medias, topicId } = call.input
    if (!content) refuse('发布内容不能为空')
    const topic = topicId ? topics.get(topicId) : undefined
    // The topic name is copied into the post with a "#" in front, so a later change of the topic's
    // name would not reach it. `medias` arrives as JSON text, and malformed text throws before
    // anything is added.
    posts.add({
      ...writtenBy(call),
      authName: null,
      content,
      contentType,
      mediaList: orNull<api.MomentMedia>(JSON.parse(medias)),
      topicId: topic?.id ?? null,
      topicName: topic ? `#${topic.topicName}` : null,
      commentEnable: 1,
      isPrime: false,
    })
  },
  deleteMoment: ({ me, id }) => {
    // Ownership is checked before anything is removed. The comments go along with the post, as
    // they would otherwise stay behind with a `momentId` that leads nowhere.
    requireOwn(me, posts.get(id), '只能删除自己的动态')
    posts.remove(id)
    removeComments(({ momentId }) => momentId === id)
  },
})

steps('动态审核', posts, ({ userName, content }) => `${userName}：${content}`, review(posts))

/**
 * The count is worked out on each call, so approving or deleting a post shows up at once. A topic
 * without approved posts gets null instead of 0.
 */
const counted = (topic: (typeof topics.rows)[number]) => ({
  ...topic,
  joinCount: posts.where({ topicId: topic.id, isPending: false }).length || null,
})

resource(topicApi, {
  findTopicList: ({ input }) => {
    const { tag, keyword } = input
    const found = topics.rows.filter(({ topicName }) => mentions(keyword, topicName)).map(counted)
    // "today" takes the first seven topics that match the keyword, in stored order, and pages
    // through just those.
    return page(tag === 'today' ? found.slice(0, 7) : found, input)
  },
  findTopicInfo: ({ id }) => {
    const topic = topics.find(id)
    return topic ? counted(topic) : null
  },
})

resource(readApi, {
  saveRead: ({ input }) => {
    // Only record type 2 is counted; other types and unknown topics are ignored without an error.
    const topic = input.recordType === 2 && topics.find(input.recordId)
    if (topic) topic.readCount = Number(topic.readCount) + 1
  },
})

const likedRecord = ({ recordType, recordId }: likeApi.MomentRecordRef) =>
  recordType === 1 ? posts.get(recordId) : comments.get(recordId)

// The result of `mark` is not stored, so the like lasts only because the record's own `likedBy`
// list is changed in place.
resource(likeApi, {
  like: ({ me, input }) => mark(likedRecord(input).likedBy, me),
  cancelLike: ({ me, input }) => mark(likedRecord(input).likedBy, me, false),
})

export const reports = collection<{ id: string; reporter: string; subject: string; reason: string }>('moment-report')

/**
 * The text is copied when the report is made, so the report stays readable after the post or
 * comment is deleted. For a comment, `commentId` takes precedence over `recordId`.
 */
function subjectOf({ recordType, recordId, commentId }: reportApi.ReportedRecord) {
  if (recordType === 1) return `动态“${posts.get(recordId).content}”`
  return recordType === 2 ? `评论“${comments.get(commentId ?? recordId).commentContent}”` : `活动 ${recordId}`
}

resource(reportApi, {
  saveReport: ({ me, input }) => {
    if (!input.content) refuse('请输入举报原因')
    reports.add({ reporter: me.nickName, subject: subjectOf(input), reason: input.content })
  },
})

steps('社区举报', reports, ({ reporter, subject, reason }) => `${reporter}举报${subject}：${reason}`, {
  已处理: { run: ({ id }) => reports.remove(id) },
})

menuEntry({ parent: 'replace-account_list', text: '我的发布', icon: 'moment', pagePath: '/pages/special-moment/mine' })
