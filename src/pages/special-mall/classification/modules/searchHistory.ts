/*
 * Keeps the search history in the device's storage, with a ref per caller for display. `remember`
 * and `clear` change both, but a ref that another caller already holds does not follow.
 */
import { ref } from 'vue'
import { storage } from '@/platform'
import { storedValue } from '@/store/cache'

const key = 'old_search_list'
const longest = 10

/**
 * Stored data that is not a list counts as an empty history.
 */
function read() {
  const stored = storedValue<unknown>(key)
  return Array.isArray(stored) ? stored.map(String) : []
}

/** The last keywords searched for on this device, newest first. */
export function useSearchHistory() {
  const keywords = ref(read())

  function remember(keyword: string) {
    // Starts from the storage, not from the ref, so that keywords saved meanwhile by another
    // instance are kept.
    keywords.value = [keyword, ...read().filter(other => other !== keyword)].slice(0, longest)
    storage.set(key, keywords.value)
  }

  function clear() {
    storage.remove(key)
    keywords.value = []
  }

  return { keywords, remember, clear }
}
