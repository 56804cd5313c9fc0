import { createHash } from 'node:crypto'

const first = 10n ** 18n
let count = 0

const fingerprint = (name: string, digits: number) =>
  BigInt(`0x${createHash('md5').update(name).digest('hex').slice(0, digits)}`)

/** A new id of 19 digits, greater than those made before it. */
export const newId = () => String(2n * first + BigInt(Date.now()) * 100_000n + BigInt(count++ % 100_000))

/** When an id of `newId` was made; undefined for the id of a sample. */
export function madeAt(id: string): Date | undefined {
  const number = /^2\d{18}$/.test(id) ? BigInt(id) : 0n
  return number ? new Date(Number((number - 2n * first) / 100_000n)) : undefined
}

/** An id that is always the same for the same name, so that samples in different files can refer to each other. */
export const idOf = (name: string) => String(first + (fingerprint(name, 15) % first))

/** A whole number that looks random, but is always the same for the same name. */
export const numberOf = (name: string) => Number(fingerprint(name, 12))

/**
 * The number that people see on a record, such as a work order: a prefix, the day and a count, as in "JY20250301007".
 */
export const serialNumber = (prefix: string, time: string, count: number, digits = 3) =>
  `${prefix}${time.slice(0, 10).replaceAll('-', '')}${String(count).padStart(digits, '0')}`
