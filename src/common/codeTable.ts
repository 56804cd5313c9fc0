/** Under way, waiting, done, refused, over; or a colour that one page alone gives a status. */
export type Tone = 'gold' | 'amber' | 'green' | 'red' | 'grey' | `#${string}`

export interface CodeLabel {
  label: string
  tone: Tone
}

type Entry = string | readonly [label: string, tone: Tone]

interface CodeTableOptions {
  /** The label of every code that the table does not know. */
  unknown?: string
  /** Codes that come as text are unknown. */
  numbersOnly?: boolean
}

/**
 * Turns a record's code, a number or its text, into label and tone:
 * `const billStatus = codeTable({ 1: ['未支付', 'amber'], 2: ['已支付', 'green'] })`
 */
export function codeTable(table: Readonly<Record<string | number, Entry>>, options: CodeTableOptions = {}) {
  const { unknown = '', numbersOnly = false } = options
  return (code: string | number | null | undefined): CodeLabel => {
    const isKnown = code != null && Object.hasOwn(table, code) && !(numbersOnly && typeof code === 'string')
    const entry = isKnown ? table[code] : unknown
    const [label, tone] = typeof entry === 'string' ? [entry, 'grey' as const] : entry
    return { label, tone }
  }
}

const tonesOfWords: Record<string, Tone> = {
  待审核: 'amber',
  待审批: 'amber',
  已通过: 'green',
  已拒绝: 'red',
  已驳回: 'red',
}
/** A state of which the backend sends no code, only its own words. */
export const wordedState = (label: string | null | undefined): CodeLabel => ({
  label: label ?? '',
  tone: tonesOfWords[label ?? ''] ?? 'gold',
})

/** Codes come as numbers or as text. */
export const isCode = (code: number | string | null | undefined, ...wanted: number[]) =>
  wanted.includes(parseInt(String(code)))
