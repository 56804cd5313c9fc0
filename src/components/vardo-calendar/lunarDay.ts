/**
 * The formatter for lunar dates. It is created at its first use, since creating it takes time and few pages show lunar
 * days.
 */
let calendar: Intl.DateTimeFormat | undefined

/** The lunar day, such as "二十". On the first day of a lunar month, it is the name of that month. */
export function lunarDay(time: Date): string {
  calendar ??= new Intl.DateTimeFormat('zh-CN-u-ca-chinese', { dateStyle: 'long' })
  const parts = Object.fromEntries(calendar.formatToParts(time).map(({ type, value }) => [type, value]))
  return parts.day === '初一' ? parts.month : parts.day
}
