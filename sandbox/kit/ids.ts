import { createHash } from 'node:crypto'

const first = 10n ** 18n
let count = 0

const fingerprint = (name: string, digits: number) =>
  BigInt(`0x${createHash('md5').update(name).digest('hex').slice(0, digits)}`)

/** 19 digits, later ones greater. */
export const newId = () => String(2n * first + BigInt(Date.now()) * 100_000n + BigInt(count++ % 100_000))

/** When an id of `newId` was made; undefined for the id of a sample. */
export function madeAt(id: string): Date | undefined {
  const number = /^2\d{18}$/.test(id) ? BigInt(id) : 0n
  return number ? new Date(Number((number - 2n * first) / 100_000n)) : undefined
}

/** The id that belongs to a name for ever, so that sample records can point at each other across files. */
export const idOf = (name: string) => String(first + (fingerprint(name, 15) % first))

/** A whole number that looks random and is always the same for one name. */
export const numberOf = (name: string) => Number(fingerprint(name, 12))

/** The number of a document: letters, the day and a count, "JY20250301007". */
export const serialNumber = (prefix: string, time: string, count: number, digits = 3) =>
  `${prefix}${time.slice(0, 10).replaceAll('-', '')}${String(count).padStart(digits, '0')}`
