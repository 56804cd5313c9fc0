import { customRef, shallowRef, type Ref } from 'vue'
import { $cache, storedValue } from './cache'

const isEmpty = (value: unknown) =>
  value === '' ||
  value === undefined ||
  value === null ||
  (typeof value === 'object' && Object.keys(value).length === 0)

/**
 * A state field that survives restarts: read once when its store is created, stored with every assignment.
 * Changes inside a record or list are neither seen nor stored, only a new one. An empty value leaves no entry behind.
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
