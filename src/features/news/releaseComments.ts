import * as newsComment from '@/api/newsComment'
import type { Like, NewsRelease } from '@/api/newsRelease'
import { usePagedList } from '@/components/paged-list/usePagedList'
import type { Comment } from '@/components/vardo-comment/comments'
import { doWithout, toast } from '@/platform'
import { useUserStore } from '@/store'
import { refusalText } from '@/util/request'

interface Likeable {
  id: string
  hasLike: boolean | null
  likeNum: number | null
}

/** Sends a like, or takes it back, and answers the fields to show at once; they stay whatever the backend says. */
export function flipLike({ id, hasLike, likeNum }: Likeable, send: (like: Like) => Promise<unknown>) {
  const isLike = hasLike ? -1 : 1
  send({ modelId: id, isLike }).catch(doWithout)
  return { hasLike: !hasLike, likeNum: Math.max(0, Number(likeNum) + isLike) }
}

/** The first hundred comments of a release, from the first `load` on, and what the user does with them. */
export function useReleaseComments(onCountChange?: (change: number) => void) {
  const session = useUserStore()
  let releaseId = ''

  const toRow = (comment: newsComment.NewsComment) => ({
    ...comment,
    nickName: comment.userName ?? '',
    likeNum: Number(comment.likeNum),
    hasLike: !!comment.hasLike,
    hasShowMore: false,
    isSelf: !!comment.phone && comment.phone === session.userInfo.phone,
  })
  const list = usePagedList(page => newsComment.findPageList({ ...page, releaseId }), {
    empties: 'reply',
    size: 100,
    whole: true,
    waits: true,
    rowsOf: reply => reply.data?.map(toRow),
  })
  const find = (id: Comment['id']) => list.rows.find(row => row.id === id)

  return {
    list,
    load(id: string) {
      releaseId = id
      return list.reload()
    },
    async add({ id, commentShow }: NewsRelease, content: string) {
      const { nickName: userName, phone } = session.userInfo
      await newsComment.save({ releaseId: id, userName, phone, content, status: commentShow })
      onCountChange?.(1)
      await list.reload()
    },
    async remove(id: Comment['id']) {
      const comment = find(id)
      if (!comment) return
      list.remove(comment)
      try {
        await newsComment.deleteById({ modelId: comment.id })
        toast('删除成功', { icon: 'success' })
        onCountChange?.(-1)
      } catch (error) {
        toast(refusalText(error))
      }
      await list.reload()
    },
    like(id: Comment['id']) {
      const comment = find(id)
      if (comment) list.update(comment, flipLike(comment, newsComment.thumbUp))
    },
  }
}
