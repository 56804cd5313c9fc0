import { ref } from 'vue'

/**
 * The keys of the ticked rows. A tap on a row (`tapRow`) adds its key at the end, or removes it. A tap on the row's
 * tick box (`tapBox`) does the same, and then keeps only the keys in `offered`, in the order of `offered`.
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
