type Amount = string | number | null | undefined

const decimal = /^([+-]?)(\d*)\.?(\d*)$/

/** Digit by digit; what is below the last of the `places` is dropped. */
function toWhole(amount: Amount, places: number): number {
  // A number may carry the noise of an earlier calculation (0.1 × 3): it sits far behind the eighth decimal.
  const text = typeof amount === 'number' ? amount.toFixed(8) : (amount ?? '').trim()
  if (!text) return 0
  const [, sign, whole, decimals] = decimal.exec(text) ?? []
  if (!whole && !decimals) return NaN
  return Number(`${sign}${whole}${decimals.slice(0, places).padEnd(places, '0')}`) + 0
}

/**
 * Yuan to whole fen; what is below one fen is dropped. Nothing counts as 0, a text that is no amount gives NaN, which is
 * neither free nor payable.
 */
export const toFen = (amount: Amount) => toWhole(amount, 2)

/** Yuan to whole millionths, to add and multiply exactly before `microsToFen` rounds the result. */
export const toMicros = (amount: Amount) => toWhole(amount, 6)

/** The nearest fen; a half goes away from zero. */
export const microsToFen = (micros: number) => Math.sign(micros) * Math.floor((Math.abs(micros) + 5000) / 10_000) + 0

/** Rent bills alone round half a fen up, in floating point on purpose: 1.005 yuan are 100 fen. */
export const toFenRounded = (amount: Amount) => Math.round(100 * Number(amount ?? 0))

/** Whole fen as yuan with two decimals. */
export function fenText(fen: number): string {
  if (!Number.isSafeInteger(fen)) return ''
  const digits = String(Math.abs(fen)).padStart(3, '0')
  return `${fen < 0 ? '-' : ''}${digits.slice(0, -2)}.${digits.slice(-2)}`
}

/** An amount as the backend wrote it, behind the sign; nothing without one. */
export const yuanText = (amount: Amount) => (amount == null || amount === '' ? '' : `￥${amount}`)
