import { computed, shallowReactive, watch } from 'vue'
import { fenText, microsToFen } from '@/common/money'

interface SelectionOptions<Row> {
  /** Returns the text that identifies a row; by default its `id`. */
  keyOf?: (row: Row) => string
  /** Returns false for a row that cannot be ticked. `toggleAll` and `isAll` ignore such rows. */
  canTick?: (row: Row) => boolean
  /** Returns what a row adds to the total, in millionths of a yuan: only the total is rounded to whole fen. */
  microsOf?: (row: Row) => number
  /** Only one row can be ticked: the next tick replaces it. */
  single?: boolean
  /** Keeps the ticks when a paged list reloads: rows that come back are still ticked. */
  outlivesReload?: boolean
}

/**
 * The ticked rows of `source`. If it is a paged list, a reload removes all ticks; `outlivesReload` prevents that. If it
 * is a function, the rows that it still returns keep their ticks.
 */
export function useSelection<Row>(
  source: { rows: readonly Row[] } | (() => readonly Row[] | null | undefined),
  options: SelectionOptions<Row> = {},
) {
  const { keyOf = (row: Row) => (row as { id: string }).id, canTick = () => true, microsOf = () => 0 } = options
  const ticks = shallowReactive(new Set<string>())
  const listed = computed(() => [...((typeof source === 'function' ? source() : source.rows) ?? [])])
  const tickable = computed(() => listed.value.filter(row => canTick(row)))
  const rows = computed(() => tickable.value.filter(row => ticks.has(keyOf(row))))
  const isAll = computed(() => rows.value.length > 0 && rows.value.length === tickable.value.length)
  const fen = computed(() => microsToFen(rows.value.reduce((sum, row) => sum + microsOf(row), 0)))

  watch(listed, (now, before) => {
    if (options.outlivesReload) return
    const former = new Set(before)
    const isAnew = typeof source !== 'function' && !now.some(row => former.has(row))
    const staying = new Set(isAnew ? [] : now.map(keyOf))
    for (const key of before.map(keyOf)) if (!staying.has(key)) ticks.delete(key)
  })

  /** Ticks the rows with these keys and no others. The rows themselves may load later. */
  function set(keys: readonly string[]) {
    ticks.clear()
    for (const key of keys) ticks.add(key)
  }

  return {
    /** The ticked rows, in the order of the list. */
    get rows() {
      return rows.value
    },
    get ids() {
      return rows.value.map(keyOf)
    },
    /** The ticked rows, in the order in which the user ticked them. */
    get rowsAsTicked() {
      const order = [...ticks]
      return [...rows.value].sort((one, other) => order.indexOf(keyOf(one)) - order.indexOf(keyOf(other)))
    },
    get idsAsTicked() {
      return this.rowsAsTicked.map(keyOf)
    },
    get count() {
      return rows.value.length
    },
    get fen() {
      return fen.value
    },
    /** The total in yuan, with two decimals. */
    get total() {
      return fenText(fen.value)
    },
    get isAll() {
      return isAll.value
    },
    canTick,
    has: (row: Row) => canTick(row) && ticks.has(keyOf(row)),
    toggle(row: Row) {
      if (!canTick(row)) return
      if (options.single) set([keyOf(row)])
      else if (!ticks.delete(keyOf(row))) ticks.add(keyOf(row))
    },
    toggleAll: () => set(isAll.value ? [] : tickable.value.map(keyOf)),
    set,
    clear: () => ticks.clear(),
  }
}

export type Selection<Row> = ReturnType<typeof useSelection<Row>>
