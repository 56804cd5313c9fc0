import { computed, ref, watch } from 'vue'

/**
 * The chosen ones among the free slots, kept by value: what is loaded anew leaves them chosen for as long as they are
 * free. Where all slots go, say with another day, the choice goes with them.
 */
export function useSlotChoice<Slot>(free: () => readonly Slot[] | undefined, valueOf: (slot: Slot) => string) {
  const values = ref<string[]>([])
  /** In the order of the list. */
  const chosen = computed(() => (free() ?? []).filter(slot => values.value.includes(valueOf(slot))))
  const choose = (slots: readonly Slot[]) => {
    values.value = slots.map(valueOf)
  }
  // What has gone does not come back by itself.
  watch(free, () => choose(chosen.value))

  return {
    chosen,
    choose,
    /** The choice after a tap on this slot. */
    toggled: (slot: Slot) =>
      chosen.value.includes(slot) ? chosen.value.filter(other => other !== slot) : [...chosen.value, slot],
  }
}
