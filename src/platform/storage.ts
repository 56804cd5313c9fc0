/**
 * Key-value storage that survives restarts; values come back in the form they were written.
 * Synchronous: the phone shell fills the mirror from its own storage before the app mounts.
 */
const prefix = 'kestrine:'

interface StorageBackend {
  write: (key: string, text: string) => void
  drop: (key: string) => void
}

let mirror: Map<string, string> | undefined
let native: StorageBackend | undefined

/** Called once at start in the phone shell, whose web storage may be cleared by the system. */
export function useNativeStorage(entries: Iterable<[string, string]>, backend: StorageBackend) {
  mirror = new Map(entries)
  native = backend
}

export const storage = {
  get<Value>(key: string): Value | undefined {
    const text = mirror ? mirror.get(key) : localStorage.getItem(prefix + key)
    if (text === null || text === undefined) return undefined
    return JSON.parse(text) as Value
  },
  set(key: string, value: unknown) {
    const text = JSON.stringify(value)
    if (text === undefined) return this.remove(key)
    mirror?.set(key, text)
    if (native) native.write(key, text)
    else localStorage.setItem(prefix + key, text)
  },
  remove(key: string) {
    mirror?.delete(key)
    if (native) native.drop(key)
    else localStorage.removeItem(prefix + key)
  },
  keys(): string[] {
    if (mirror) return [...mirror.keys()]
    return Object.keys(localStorage)
      .filter(key => key.startsWith(prefix))
      .map(key => key.slice(prefix.length))
  },
  /** Removes the app's own entries only. */
  clear() {
    for (const key of this.keys()) this.remove(key)
  },
}

/** What a reload of the browser brings back, but no new start of the app. */
export const reloadStorage = {
  get: <Value>(key: string) => JSON.parse(sessionStorage.getItem(prefix + key) ?? 'null') as Value | null,
  set: (key: string, value: unknown) => sessionStorage.setItem(prefix + key, JSON.stringify(value)),
  remove: (key: string) => sessionStorage.removeItem(prefix + key),
}
