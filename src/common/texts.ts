/** To a user whose step had not been sent when he left its page. */
export const leftPage = '已离开页面，未提交'

export type Text = string | null | undefined

/** The members of a list that the backend keeps as one text, "a,b". */
export const commaList = (text: Text) => (text ?? '').split(',').filter(Boolean)

export const shortened = (text: string, longest: number) =>
  text.length > longest ? `${text.slice(0, longest - 1)}...` : text
