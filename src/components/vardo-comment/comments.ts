export interface Comment {
  id: string | number
  avatar?: string | null
  nickName: string
  content: string | null
  likeNum: number
  hasLike?: boolean
  /** A line of small print below the text. */
  desc?: string | null
  /** Whether the user has written the comment. */
  isSelf?: boolean
  children?: Comment[]
  /** Whether a long text shows in full. */
  hasShowMore?: boolean
}

const isSame = (comment: Comment, id: Comment['id']) => String(comment.id) === String(id)

/** Searches the replies, too. */
export function findComment(comments: Comment[], id: Comment['id']): Comment | undefined {
  for (const comment of comments) {
    const found = isSame(comment, id) ? comment : findComment(comment.children ?? [], id)
    if (found) return found
  }
  return undefined
}

/** Removes the comment or reply with this id. Returns whether there was one. */
export function removeComment(comments: Comment[], id: Comment['id']): boolean {
  return comments.some((comment, index) => {
    if (removeComment(comment.children ?? [], id)) return true
    if (isSame(comment, id)) comments.splice(index, 1)
    return isSame(comment, id)
  })
}
