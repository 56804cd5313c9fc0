/** To users whose step had not been sent when they left its page. */
export const leftPage = '已离开页面，未提交'

/** On a page that was opened without what it shows, say by its address. */
export const lostPage = '页面内容已失效，请返回后重新打开'

/** Of what stands on although it was to be loaded anew, where the backend gives no reason. */
export const notRefreshed = '刷新失败，请稍后重试'

export type Text = string | null | undefined

/** The members of a list that the backend keeps as one text, "a,b". */
export const commaList = (text: Text) => (text ?? '').split(',').filter(Boolean)

export const shortened = (text: string, longest: number) =>
  text.length > longest ? `${text.slice(0, longest - 1)}...` : text
