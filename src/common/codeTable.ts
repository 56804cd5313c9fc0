/**
 * gold: under way, amber: waiting for somebody, green: done, red: refused, grey: no longer active. A table may also
 * give a status a colour of its own, such as "#3c9cff".
 */
export type Tone = 'gold' | 'amber' | 'green' | 'red' | 'grey' | `#${string}`

export interface CodeLabel {
  label: string
  tone: Tone
  /** Shows the label in the theme's colour, and the tone only in the dot or icon beside it. */
  accent?: boolean
}

type Entry = string | readonly [label: string, tone: Tone]

interface CodeTableOptions extends Pick<CodeLabel, 'accent'> {
  /** The label of every code that the table does not know. */
  unknown?: string
  /** Knows codes only as numbers: the same code sent as text gets the label `unknown`. */
  numbersOnly?: boolean
}

/**
 * Returns a function that turns a record's code, sent as a number or as text, into label and tone: `const billStatus =
 * codeTable({ 1: ['未支付', 'amber'], 2: ['已支付', 'green'] })`
 */
export function codeTable(table: Readonly<Record<string | number, Entry>>, options: CodeTableOptions = {}) {
  const { unknown = '', numbersOnly = false, accent } = options
  return (code: string | number | null | undefined): CodeLabel => {
    const isKnown = code != null && Object.hasOwn(table, code) && !(numbersOnly && typeof code === 'string')
    const entry = isKnown ? table[code] : unknown
    const [label, tone] = typeof entry === 'string' ? [entry, 'grey' as const] : entry
    return { label, tone, accent }
  }
}

const tonesOfWords: Record<string, Tone> = {
  待审核: 'amber',
  待审批: 'amber',
  审批中: 'amber',
  待派单: 'amber',
  待处理: 'amber',
  已提交: 'amber',
  未回复: 'amber',
  待访问: 'amber',
  已通过: 'green',
  已完成: 'green',
  已回复: 'green',
  已拒绝: 'red',
  已驳回: 'red',
  驳回: 'red',
  拒单: 'red',
  已撤回: 'grey',
  草稿: 'grey',
  已过期: 'grey',
}
/** The label and tone of a state that is given as a word, such as 待审核, and not as a code. */
export const wordedState = (label: string | null | undefined): CodeLabel => ({
  label: label ?? '',
  tone: tonesOfWords[label ?? ''] ?? 'gold',
  accent: true,
})

/** Whether a record's code, which may come as a number or as text, is one of those wanted. */
export const isCode = (code: number | string | null | undefined, ...wanted: number[]) =>
  wanted.includes(parseInt(String(code)))
