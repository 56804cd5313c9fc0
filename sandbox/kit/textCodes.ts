const codes = `bookType isUse hasAttachment doorStatus bookStatus approvalType isOwn isLike commentEnable commentStatus
  commentCheck intoType needApply isApply activityStatus isClick hotTop jumpType referenceType look isDefault isJump
  buyLimit resultHandling`
const sentAsText = new Set(codes.split(/\s+/))

/**
 * A replacer for `JSON.stringify` that turns the numbers in the fields above into text. A park's backend may send
 * either. The text reveals code in the app that can read only numbers.
 */
export const withTextCodes = (name: string, value: unknown) =>
  typeof value === 'number' && sentAsText.has(name) ? String(value) : value
