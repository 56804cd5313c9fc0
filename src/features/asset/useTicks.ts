import { ref } from 'vue'

/** The ticked rows in the order of the taps. A tap on the box of a row also sorts them all as they are listed. */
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
