/** For users who left the page before their form or payment was sent: nothing was saved. */
export const leftPage = '已离开页面，未提交'

/**
 * For a page that was reloaded or opened by its address: it lacks the record that its opener hands over, or no opener
 * is left to take its answer.
 */
export const lostPage = '页面内容已失效，请返回后重新打开'

/**
 * For a list or record that could not be reloaded and still shows what was loaded before. Used if the backend gives no
 * reason.
 */
export const notRefreshed = '刷新失败，请稍后重试'

export type Text = string | null | undefined

/** The members of a list that the backend keeps as one text, "a,b". */
export const commaList = (text: Text) => (text ?? '').split(',').filter(Boolean)

export const shortened = (text: string, longest: number) =>
  text.length > longest ? `${text.slice(0, longest - 1)}...` : text
