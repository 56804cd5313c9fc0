import type { MomentPost } from '@/api/moment'
import * as momentLike from '@/api/momentLike'
import { useUserStore } from '@/store'

/** Names a post and the user who likes or reports it. */
export function recordOf({ id: recordId }: MomentPost): momentLike.MomentLike {
  const { id: userId, nickName: userName, headPortrait: userImg, phone } = useUserStore().userInfo
  return { recordType: 1, recordId, userId, userName, userImg, phone }
}

/** Gives or takes back a like and writes the new count into the list that shows the post. */
export async function toggleLike(list: MomentPost[], post: MomentPost) {
  await (post.isLike ? momentLike.cancelLike : momentLike.like)(recordOf(post))
  // The list may have been loaded anew meanwhile.
  const index = list.indexOf(post)
  if (index < 0) return
  list[index] = { ...post, isLike: post.isLike ? 0 : 1, likeCount: post.likeCount + (post.isLike ? -1 : 1) }
}
