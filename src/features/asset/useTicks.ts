import { ref } from 'vue'

/**
 * The keys of the ticked rows; asset labels are printed in their order. A tap on a row (`tapRow`) adds its key at the
 * end, or removes it. A tap on the row's tick box (`tapBox`) also sorts the keys as in the list (`offered`), and drops
 * those that the list lacks.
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
