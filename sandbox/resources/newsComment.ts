/*
 * Lists, adds, deletes and likes the comments on news, and refuses to list or add them if the news
 * isn't published. Authors are looked up on each read, so comments show their current name and
 * picture.
 */
import * as api from '@/api/newsComment'
import { storedFiles } from '@/common/files'
import { now, page, refuse, requireOwn, resource } from '../kit'
import { persons } from '../kit/session'
import { like, releaseOf } from './newsRelease'
import { comments } from './newsReleaseSamples'

// Instead of `userId` and `likedBy`, a reader gets only what concerns them. `desc` is `createTime`
// without the year and the seconds.
resource(api, {
  findPageList: ({ me, input }) => {
    const rows = comments.where({ releaseId: releaseOf(input.releaseId).id }).reverse()
    const shown = rows.map(({ userId, likedBy, createTime, ...row }) => {
      const author = persons.find(userId)
      return {
        ...row,
        userName: author?.nickName ?? null,
        // Send the phone number only with the reader's own comments: the app needs it just to recognise these.
        phone: userId === me.id ? me.phone : null,
        avatar: storedFiles(author?.headPortrait)[0]?.url ?? null,
        hasLike: likedBy.includes(me.id),
        desc: createTime.slice(5, 16),
        status: 1,
      }
    })
    return page(shown, input)
  },
  save: ({ me, input: { releaseId, content } }) => {
    // The flag reads the other way round: 1 means that comments are closed.
    if (releaseOf(releaseId).isComment === 1) refuse('评论已关闭')
    // Text made only of spaces is refused, but accepted text is stored untrimmed.
    if (!content?.trim()) refuse('评论内容不能为空')
    comments.add({ releaseId, userId: me.id, content, createTime: now(), likeNum: 0, likedBy: [] })
  },
  deleteById: ({ me, id }) => {
    requireOwn(me, comments.get(id), '只能删除自己的评论')
    comments.remove(id)
  },
  thumbUp: call => like(comments.get(call.id), call),
})
