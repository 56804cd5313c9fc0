import * as newsComment from '@/api/newsComment'
import type { Like, NewsRelease } from '@/api/newsRelease'
import { usePagedList } from '@/components/paged-list/usePagedList'
import type { Comment } from '@/components/vardo-comment/comments'
import { toast } from '@/platform'
import { useUserStore } from '@/store'
import { refusalText } from '@/util/request'

interface Likeable {
  id: string
  hasLike: boolean | null
  likeNum: number | null
}

/**
 * Likes an article, a video or a comment, or takes the like back. The change shows immediately, and is undone if the
 * request fails.
 */
export async function flipLike(
  row: Likeable,
  send: (like: Like) => Promise<unknown>,
  show: (change: { hasLike: boolean; likeNum: number }) => void,
) {
  const former = { hasLike: !!row.hasLike, likeNum: Number(row.likeNum) }
  const isLike = former.hasLike ? -1 : 1
  show({ hasLike: !former.hasLike, likeNum: Math.max(0, former.likeNum + isLike) })
  try {
    await send({ modelId: row.id, isLike })
  } catch (refusal) {
    show(former)
    throw refusal
  }
}

/**
 * Lists up to a hundred comments on an article or a video, and lets the user add, delete and like comments. Nothing
 * loads before `load` is called.
 */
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
    ownFields: ['hasShowMore'],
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
      // A list that has loaded follows this step by itself.
      if (list.state.failure) void list.reload()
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
        toast(refusalText(error, '删除失败，请稍后重试'))
      }
      await list.reload()
    },
    async like(id: Comment['id']) {
      const comment = find(id)
      if (comment) await flipLike(comment, newsComment.thumbUp, change => list.update(comment, change))
    },
  }
}
