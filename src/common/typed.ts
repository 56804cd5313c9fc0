// These functions clean what a user types or pastes into a field. A length limit is applied afterwards, so removed
// characters do not count.

/** Replaces full-width letters, digits and signs, which Chinese input methods can produce, by the ordinary ones. */
const narrow = (text: string) => text.replace(/[！-～]/g, sign => String.fromCharCode(sign.charCodeAt(0) - 0xfee0))

/**
 * Whether the commas of an amount separate its thousands: either it has a decimal point as well, or it is written like
 * 1,234 or 12,345,678.
 */
const hasThousands = (amount: string) => amount.includes('.') || /^[1-9]\d{0,2}(,\d{3})+$/.test(amount)

/** Reads a comma, 、 or 。 as the decimal point, but drops the commas between thousands. */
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

/** Drops the country code, 86 or 0086, of a pasted mobile number. */
export const typedMobile = (text: string) => typedDigits(text).replace(/^(00)?86(?=1)/, '')

/**
 * For numbers that may contain letters, such as number plates, identity numbers and bank accounts. Removes blanks,
 * hyphens and middle dots, as in a copied "粤B·12345", and turns small letters into capitals, since official numbers
 * have no others.
 */
export const typedCode = (text: string) =>
  narrow(text)
    .replace(/[\s·-]/g, '')
    .toUpperCase()
