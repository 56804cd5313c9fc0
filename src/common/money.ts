type Amount = string | number | null | undefined

const decimal = /^([+-]?)(\d*)\.?(\d*)$/

/**
 * Moves the decimal point of an amount to the right by `places`, and drops what is still behind it: with 2, yuan become
 * fen. Works on the digits, since floating point is not exact.
 */
function toWhole(amount: Amount, places: number): number {
  // Round a number to eight decimals first: this removes the errors of earlier calculations, such as 0.1 × 3.
  const text = typeof amount === 'number' ? amount.toFixed(8) : (amount ?? '').trim()
  if (!text) return 0
  const [, sign, whole, decimals] = decimal.exec(text) ?? []
  if (!whole && !decimals) return NaN
  return Number(`${sign}${whole}${decimals.slice(0, places).padEnd(places, '0')}`) + 0
}

/**
 * Yuan to whole fen; what is below one fen is dropped. An empty amount counts as 0. A text that is no amount gives NaN,
 * so that it neither counts as free nor can be paid.
 */
export const toFen = (amount: Amount) => toWhole(amount, 2)

/** Yuan to whole millionths, in which amounts can be added and multiplied exactly. `microsToFen` rounds them to fen. */
export const toMicros = (amount: Amount) => toWhole(amount, 6)

/** Millionths of a yuan to the nearest whole fen; half a fen is rounded away from zero. */
export const microsToFen = (micros: number) => Math.sign(micros) * Math.floor((Math.abs(micros) + 5000) / 10_000) + 0

/**
 * Yuan to the nearest fen, only for rent bills. Keep the floating point: an exact calculation would change what tenants
 * pay for some bills, for instance 101 fen instead of 100 for 1.005 yuan.
 */
export const toFenRounded = (amount: Amount) => Math.round(100 * Number(amount ?? 0))

/** Whole fen as yuan with two decimals. */
export function fenText(fen: number): string {
  if (!Number.isSafeInteger(fen)) return ''
  const digits = String(Math.abs(fen)).padStart(3, '0')
  return `${fen < 0 ? '-' : ''}${digits.slice(0, -2)}.${digits.slice(-2)}`
}

/** The sign ￥ and the amount as the backend wrote it; an empty text if there is no amount. */
export const yuanText = (amount: Amount) => (amount == null || amount === '' ? '' : `￥${amount}`)
