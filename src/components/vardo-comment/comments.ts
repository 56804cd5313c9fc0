export interface Comment {
  id: string | number
  avatar?: string | null
  nickName: string
  content: string | null
  likeNum: number
  hasLike?: boolean
  /** Small line below the text. */
  desc?: string | null
  /** Written by the user. */
  isSelf?: boolean
  children?: Comment[]
  /** A long text is shown in full. */
  hasShowMore?: boolean
}

const isSame = (comment: Comment, id: Comment['id']) => String(comment.id) === String(id)

/** The first comment or reply with the id, each comment before its replies. */
export function findComment(comments: Comment[], id: Comment['id']): Comment | undefined {
  for (const comment of comments) {
    const found = isSame(comment, id) ? comment : findComment(comment.children ?? [], id)
    if (found) return found
  }
  return undefined
}

/** Removes the first reply or comment with the id, replies before their comment. */
export function removeComment(comments: Comment[], id: Comment['id']): boolean {
  return comments.some((comment, index) => {
    if (removeComment(comment.children ?? [], id)) return true
    if (isSame(comment, id)) comments.splice(index, 1)
    return isSame(comment, id)
  })
}
