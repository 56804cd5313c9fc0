const words = ['', '十', '百', '千', '万', '十万', '百万', '千万']

/** The highest place of an amount in words, against a zero too many; empty below ten. */
export const magnitudeOf = (amount: string) =>
  words[Number(amount) >= 10 ? String(Math.floor(Number(amount))).length - 1 : 0] ?? ''
