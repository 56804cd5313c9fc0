// These clean what a user types or pastes into a field. A length limit is applied afterwards, so removed signs do not
// count.

/** Input methods also give the wide forms of digits and signs. */
const narrow = (text: string) => text.replace(/[！-～]/g, sign => String.fromCharCode(sign.charCodeAt(0) - 0xfee0))

/**
 * Whether the commas of an amount separate its thousands: there is a decimal point as well, or three digits follow
 * each.
 */
const hasThousands = (amount: string) => amount.includes('.') || /^[1-9]\d{0,2}(,\d{3})+$/.test(amount)

/** Reads a comma or a Chinese full stop as the decimal point, but drops the commas between thousands. */
function withPoint(text: string) {
  const amount = narrow(text).replace(/[^\d.,。、]/g, '')
  return (hasThousands(amount) ? amount.replaceAll(',', '') : amount).replace(/[,。、]/g, '.')
}

const withoutZeros = (digits: string) => digits.replace(/^0+(?=\d)/, '')

/** Drops the decimals. */
export const typedWhole = (text: string) => typedDecimal(text).split('.')[0]

export function typedDecimal(text: string, places = Infinity) {
  const [whole, ...decimals] = withPoint(text).split('.')
  return decimals.length ? `${withoutZeros(whole) || 0}.${decimals.join('').slice(0, places)}` : withoutZeros(whole)
}

/** Drops what is below one fen, since it cannot be paid. */
export const typedYuan = (text: string) => typedDecimal(text, 2)

export const typedDigits = (text: string) => narrow(text).replace(/\D/g, '')

/** Without the country code, 86 or 0086, of a pasted number. */
export const typedMobile = (text: string) => typedDigits(text).replace(/^(00)?86(?=1)/, '')

/**
 * The number of a card, car, enterprise or parcel. Numbers copied from messages are often divided by blanks, hyphens or
 * dots, which no gate or register knows.
 */
export const typedCode = (text: string) => narrow(text).replace(/[\s·-]/g, '')
