import * as momentLike from '@/api/momentLike'
import { isCode } from '@/common/codeTable'
import { useUserStore } from '@/store'

/**
 * The fields of a request that say which post, comment, topic or activity is liked, read or reported, and by which
 * user.
 */
export function recordOf(recordId: string, recordType: number): momentLike.MomentRecordRef {
  const { id: userId, nickName: userName, headPortrait: userImg, phone } = useUserStore().userInfo
  return { recordType, recordId, userId, userName, userImg, phone }
}

interface Likeable {
  id: string
  isLike: number | null
  likeCount: number | null
}

/** Likes a post (1) or a comment (2), or takes the like back. Returns the fields of the record that have changed. */
export async function toggleLike({ id, isLike, likeCount }: Likeable, recordType: 1 | 2) {
  const isLiked = isCode(isLike, 1)
  await (isLiked ? momentLike.cancelLike : momentLike.like)(recordOf(id, recordType))
  return { isLike: isLiked ? 0 : 1, likeCount: Number(likeCount) + (isLiked ? -1 : 1) }
}
