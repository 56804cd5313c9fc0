import { fenText, toFen } from '@/common/money'
import { refuse } from './answers'
import type { Collection, Row } from './store'

interface Step<R> {
  when?: (row: R) => boolean
  /** `text` is what was typed beside the button. */
  run: (row: R, text: string) => void
  /** The step needs a text, such as an answer to the user; this is its hint. */
  ask?: string
}

/** The commonest step: a status goes from a value, or one of several, to another. A typed text is kept in `keptIn`. */
export const statusStep = <R, Field extends keyof R>(
  field: Field,
  from: R[Field] | R[Field][],
  to: R[Field],
  typed?: { ask: string; keptIn: keyof R },
): Step<R> => ({
  when: row => [from].flat().some(status => status === row[field]),
  ask: typed?.ask,
  run: (row, text) => void Object.assign(row as object, { [field]: to }, typed && { [typed.keptIn]: text }),
})

/**
 * Changes a price, also of orders that exist already and are not paid. So a price can rise while somebody is about to
 * pay.
 */
export const priceStep = <R>(field: keyof R, when?: (row: R) => boolean): Step<R> => ({
  when,
  ask: '新价格',
  run: (row, text) =>
    void Object.assign(row as object, { [field]: toFen(text) > 0 ? fenText(toFen(text)) : refuse('价格有误') }),
})

export interface StepGroup {
  title: string
  /** Shows the group's buttons among the tools of the office page, not in its list of what waits for a decision. */
  isTool: boolean
  waiting(): { id: string; label: string; steps: { name: string; ask?: string }[] }[]
  run(name: string, id: string | undefined, text: string): Row
}

export const stepGroups: StepGroup[] = []

/**
 * What other people do with the records: a button on the office page for each record that waits for it. Without any
 * steps the records are only shown.
 */
export function steps<R extends Row>(
  title: string,
  records: Collection<R>,
  label: (row: R) => string,
  all: Record<string, Step<R>> = {},
  { isTool = false } = {},
) {
  if (stepGroups.some(group => group.title === title)) throw new Error(`Two groups of steps are called "${title}"`)
  const isShownOnly = !Object.keys(all).length
  const waitsFor = (row: R, step: Step<R>) => step.when?.(row) ?? true
  stepGroups.push({
    title,
    isTool,
    waiting: () =>
      records.rows.flatMap(row => {
        const open = Object.entries(all).filter(([, step]) => waitsFor(row, step))
        if (!open.length && !isShownOnly) return []
        return { id: row.id, label: label(row), steps: open.map(([name, { ask }]) => ({ name, ask })) }
      }),
    run(name, id, text) {
      const step = all[name] ?? refuse(`没有这一步：${title} ${name}`)
      if (step.ask && !text.trim()) refuse(`请先填写${step.ask}`)
      const row = records.rows.find(one => (!id || one.id === id) && waitsFor(one, step))
      if (!row) refuse(`没有等待“${name}”的记录：${title}`)
      step.run(row, text)
      return row
    },
  })
}

/** Takes a step on the newest record that waits for it, or on the one with the given id. */
export const takeStep = (title: string, name: string, id?: string, text = '') =>
  (stepGroups.find(group => group.title === title) ?? refuse(`没有这一组：${title}`)).run(name, id, text)
