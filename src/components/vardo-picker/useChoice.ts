import { ref, watch, type Ref } from 'vue'

const isSet = (value: unknown) => value !== undefined && value !== null && value !== ''

/**
 * Decides which entry a picker writes into its form. Much of that happens without a tap:
 *
 * - **The entry at `defaultIndex` is chosen** if the field is empty when a list arrives. With `waits`, or once the user
 *   has picked an entry, none is.
 * - **If `defaultIndex` changes** while the list has entries, the new one replaces whatever was chosen, even by the user.
 * - **A chosen entry stays** as long as the list has it, in whichever row.
 * - **If the list loses the chosen entry**, the field becomes empty, and the first rule applies. An empty list may be
 *   loading: the entry is chosen again if it comes back.
 * - **A value from the page**, such as a stored one, stays while the list lacks it. Once a list has it, it counts as
 *   chosen. With `waits`, the picker only shows it, and sends no `currentOption`, unless an entry was chosen before.
 * - **If the page empties the field**, label and id, all this starts anew with the next list. A page that binds only one
 *   of the two must also call `renewFields`: otherwise the picker still knows the other, and keeps the entry.
 */
export function useChoice<Option extends object | string>(
  entries: Readonly<Ref<readonly Option[]>>,
  form: { label: Ref<string | null>; id: Ref<string | number | null | undefined> },
  props: Readonly<{ labelField: string; idField: string; defaultIndex: number; waits?: boolean }>,
  emit: {
    (event: 'input', label: string): void
    (event: 'currentOption', option: Option): void
    (event: 'pick'): void
    (event: 'clear'): void
  },
) {
  /** The chosen row, where the wheel opens. If none is chosen: -1, or a row that the list does not have yet. */
  const row = ref(-1)
  /** What the picker has written into the form. */
  const written: {
    /** Undefined after the picker has emptied the field. If the form has another label, the page has written it. */
    label?: string
    /** Still known while the list is empty, so that it can be chosen again. */
    entry?: Option
    /** Whether the user has picked an entry since the page last emptied the form. */
    byUser: boolean
  } = { byUser: false }

  const partOf = (entry: Option, field: string) =>
    (typeof entry === 'object' ? (entry as Record<string, unknown>)[field] : entry) as string
  const labelOf = (entry: Option) => String(partOf(entry, props.labelField) ?? '')
  const identityOf = (entry: Option) => String(partOf(entry, props.idField) ?? labelOf(entry))

  /** The row of what the form holds, or -1. If it holds an id, only that counts: two entries may share a label. */
  const rowInForm = () =>
    entries.value.findIndex(entry =>
      isSet(form.id.value)
        ? String(partOf(entry, props.idField)) === String(form.id.value)
        : labelOf(entry) === form.label.value,
    )

  /** Writes the entry of a row into the form, and tells the page. */
  function choose(at: number) {
    row.value = at
    const entry = entries.value[at]
    if (entry === undefined) return
    written.entry = entry
    form.label.value = written.label = labelOf(entry)
    if (typeof entry === 'string' || Object.hasOwn(entry, props.idField)) form.id.value = partOf(entry, props.idField)
    emit('input', written.label)
    emit('currentOption', entry)
  }

  function chooseByItself() {
    row.value = props.waits || written.byUser ? -1 : props.defaultIndex
    if (entries.value[row.value]) choose(row.value)
  }

  function empty() {
    row.value = -1
    written.label = undefined
    form.label.value = ''
    form.id.value = ''
    emit('clear')
  }

  function keep(entry: Option) {
    row.value = entries.value.findIndex(other => identityOf(other) === identityOf(entry))
    if (row.value < 0) return lose()
    // Compare by content: a list that was loaded again holds new objects.
    const isSame = JSON.stringify(entries.value[row.value]) === JSON.stringify(entry)
    if (!isSame || form.label.value !== written.label) choose(row.value)
  }

  function lose() {
    if (written.label !== undefined) empty()
    if (!entries.value.length) return
    written.entry = undefined
    chooseByItself()
  }

  /** Shows an entry that the page has written into the form, perhaps only by its id. */
  function show(at: number) {
    row.value = at
    form.label.value = written.label = labelOf(entries.value[at])
    // From now on, follow this entry, not the one that the picker had chosen before.
    if (written.entry) written.entry = entries.value[at]
  }

  function takeFromPage() {
    const at = rowInForm()
    if (at < 0) row.value = -1
    else if (props.waits && !written.entry) show(at)
    else choose(at)
  }

  function followList() {
    const isEmpty = !isSet(form.label.value) && !isSet(form.id.value)
    const isEmptiedByPage = isEmpty && !!written.label
    if (isEmptiedByPage) {
      written.entry = undefined
      written.byUser = false
    }
    const isFromPage = !isEmpty && (!written.entry || form.label.value !== written.label)
    if (isFromPage) takeFromPage()
    else if (written.entry) keep(written.entry)
    else chooseByItself()
  }

  watch(entries, followList, { immediate: true, deep: true })
  watch(form.id, id => {
    const at = rowInForm()
    const hasOtherLabel = isSet(form.label.value) && form.label.value !== written.label
    if (isSet(id) && at >= 0 && !hasOtherLabel) show(at)
  })
  watch(
    () => props.defaultIndex,
    at => at !== row.value && choose(at),
  )

  return {
    row,
    labelOf,
    /** Turns the wheel to what the form holds, which the page may have changed since the list arrived. */
    turnToForm() {
      if (form.label.value !== written.label) row.value = rowInForm()
    },
    /** Takes the row that the user has confirmed. With `waits`, confirming an empty wheel empties the field. */
    pick(at: number) {
      if (!entries.value.length) {
        if (props.waits) empty()
        return
      }
      written.byUser = true
      emit('pick')
      if (at !== row.value || form.label.value !== labelOf(entries.value[at])) choose(at)
    },
  }
}
