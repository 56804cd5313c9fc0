import { ref } from 'vue'

/**
 * The keys of the ticked rows. `tapRow` keeps them in the order in which the user ticked the rows. `tapBox` sorts them
 * like the keys in `offered`, and drops those that `offered` does not hold.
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
