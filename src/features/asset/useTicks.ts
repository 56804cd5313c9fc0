import { ref } from 'vue'

/**
 * The keys of the ticked rows. `tapRow`, for a tap on a row, ticks or unticks it; a new key comes last. `tapBox`, for a
 * tap on the row's tick box, does the same, then sorts all keys like `offered` and drops keys that `offered` does not
 * hold.
 */
export function useTicks(offered: () => string[]) {
  const keys = ref<string[]>([])
  const has = (key: string) => keys.value.includes(key)

  function tapRow(key: string) {
    keys.value = has(key) ? keys.value.filter(other => other !== key) : [...keys.value, key]
  }
  function tapBox(key: string) {
    tapRow(key)
    keys.value = offered().filter(has)
  }
  return { keys, has, tapRow, tapBox }
}
