import { fenText, toFen } from '@/common/money'
import { refuse } from './answers'
import type { Collection, Row } from './store'

/**
 * Something that people other than the app's user, such as an approver, can do with a record. The office page has a
 * button for it.
 */
interface Step<R> {
  when?: (row: R) => boolean
  /** Changes the record when the button is pressed. `text` is what was typed into the field beside it. */
  run: (row: R, text: string) => void
  /** The placeholder of the text field beside the button. Without `ask`, the button has no text field. */
  ask?: string
}

/**
 * The most common button for a record: sets `field` to `to`. It shows only while the value is `from`, or one of the
 * values in `from`. The text typed beside the button is stored in the field that `keptIn` names.
 */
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

/** A button that sets a new price, to try what the app does if a price changes while the user is about to pay. */
export const priceStep = <R>(field: keyof R, when?: (row: R) => boolean): Step<R> => ({
  when,
  ask: '新价格',
  run: (row, text) =>
    void Object.assign(row as object, { [field]: toFen(text) > 0 ? fenText(toFen(text)) : refuse('价格有误') }),
})

export interface StepGroup {
  title: string
  /** Shows the group's buttons among the tools of the office page, not among the records that wait for a decision. */
  isTool: boolean
  waiting(): { id: string; label: string; steps: { name: string; ask?: string }[] }[]
  run(name: string, id: string | undefined, text: string): Row
}

export const stepGroups: StepGroup[] = []

/**
 * Lists `records` on the office page, with buttons for the steps in `all`. Only records that have a button now are
 * listed. If `all` is empty, every record is listed, without buttons.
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

/**
 * Presses the button `name` in the group `title` for the record with this `id`. Without an `id`, it takes the newest
 * record that has the button now.
 */
export const takeStep = (title: string, name: string, id?: string, text = '') =>
  (stepGroups.find(group => group.title === title) ?? refuse(`没有这一组：${title}`)).run(name, id, text)
