import { ref } from 'vue'

/** Ticks in the order in which rows were tapped. A tap on a box itself lines them up as the rows stand. */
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
