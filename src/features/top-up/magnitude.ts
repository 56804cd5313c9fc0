const words = ['', '十', '百', '千', '万', '十万', '百万', '千万']

/** The size of an amount in a word, such as "千", so that users notice a zero too many. Empty below ten. */
export const magnitudeOf = (amount: string) =>
  words[Number(amount) >= 10 ? String(Math.floor(Number(amount))).length - 1 : 0] ?? ''
