import * as momentLike from '@/api/momentLike'
import { isCode } from '@/common/codeTable'
import { useUserStore } from '@/store'

/** Names a record and the user who likes, reads or reports it. */
export function recordOf(recordId: string, recordType: number): momentLike.MomentRecordRef {
  const { id: userId, nickName: userName, headPortrait: userImg, phone } = useUserStore().userInfo
  return { recordType, recordId, userId, userName, userImg, phone }
}

interface Likeable {
  id: string
  isLike: number | null
  likeCount: number | null
}

/** Gives or takes back a like of a moment (1) or a comment (2); answers what has changed in the record. */
export async function toggleLike({ id, isLike, likeCount }: Likeable, recordType: 1 | 2) {
  const isLiked = isCode(isLike, 1)
  await (isLiked ? momentLike.cancelLike : momentLike.like)(recordOf(id, recordType))
  return { isLike: isLiked ? 0 : 1, likeCount: Number(likeCount) + (isLiked ? -1 : 1) }
}
