const codes = `bookType isUse hasAttachment doorStatus bookStatus approvalType isOwn isLike commentEnable commentStatus
  commentCheck intoType needApply isApply activityStatus isClick hotTop jumpType referenceType look isDefault isJump
  buyLimit resultHandling`
const sentAsText = new Set(codes.split(/\s+/))

/** For `JSON.stringify`. A park's backend may send these codes as numbers or as text, so the app must read both. */
export const withTextCodes = (name: string, value: unknown) =>
  typeof value === 'number' && sentAsText.has(name) ? String(value) : value
