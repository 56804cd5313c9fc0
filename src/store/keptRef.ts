import { customRef, shallowRef, type Ref } from 'vue'
import { $cache, storedValue } from './cache'

const isEmpty = (value: unknown) =>
  value === '' ||
  value === undefined ||
  value === null ||
  (typeof value === 'object' && Object.keys(value).length === 0)

/**
 * A field of a store that survives restarts: read when the store is created, and stored with every assignment. A change
 * inside a record or list is neither noticed nor stored, so assign a new one. Assigning an empty value deletes the
 * stored one.
 */
export function keptRef<Value>(key: string, empty: Value): Ref<Value> {
  const value = shallowRef<Value>(storedValue<Value>(key) ?? empty)
  return customRef(() => ({
    get: () => value.value,
    set(next) {
      if (isEmpty(next)) $cache.remove(key)
      else $cache.put(key, next)
      value.value = next
    },
  }))
}
