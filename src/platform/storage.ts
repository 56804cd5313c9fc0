/**
 * `storage`, below, keeps texts, numbers, lists and objects over restarts of the app. Reading never waits: the phone
 * app copies all values into memory (`mirror`) before it mounts.
 */
const prefix = 'kestrine:'

interface StorageBackend {
  write: (key: string, text: string) => void
  drop: (key: string) => void
}

/** The browser's storage. If it is full or forbidden, values are kept in memory until the next reload. */
function webStorage(area: () => Storage) {
  const unkept = new Map<string, string>()
  const attempt = <Result>(use: (kept: Storage) => Result, otherwise: Result) => {
    try {
      return use(area())
    } catch {
      return otherwise
    }
  }
  return {
    get: (key: string) => unkept.get(key) ?? attempt(kept => kept.getItem(prefix + key), null),
    /**
     * False if the browser could not store the value. The value is then lost at the next reload of the browser, and an
     * older one may be back.
     */
    set(key: string, text: string) {
      const isKept = attempt(kept => (kept.setItem(prefix + key, text), true), false)
      if (isKept) unkept.delete(key)
      else unkept.set(key, text)
      return isKept
    },
    remove(key: string) {
      unkept.delete(key)
      attempt(kept => kept.removeItem(prefix + key), undefined)
    },
    keys: () => [
      ...unkept.keys(),
      ...attempt(kept => Object.keys(kept), [])
        .filter(key => key.startsWith(prefix))
        .map(key => key.slice(prefix.length)),
    ],
  }
}
const lasting = webStorage(() => localStorage)
const passing = webStorage(() => sessionStorage)

let mirror: Map<string, string> | undefined
let native: StorageBackend | undefined

/**
 * Called once when the phone app starts. It stores values natively, since the system may clear an app's web storage.
 */
export function useNativeStorage(entries: Iterable<[string, string]>, backend: StorageBackend) {
  mirror = new Map(entries)
  native = backend
}

export const storage = {
  get<Value>(key: string): Value | undefined {
    const text = mirror ? mirror.get(key) : lasting.get(key)
    if (text === null || text === undefined) return undefined
    return JSON.parse(text) as Value
  },
  set(key: string, value: unknown) {
    const text = JSON.stringify(value)
    if (text === undefined) return this.remove(key)
    mirror?.set(key, text)
    if (native) native.write(key, text)
    else lasting.set(key, text)
  },
  remove(key: string) {
    mirror?.delete(key)
    if (native) native.drop(key)
    else lasting.remove(key)
  },
  keys(): string[] {
    return mirror ? [...mirror.keys()] : lasting.keys()
  },
  /** Removes only what this app has stored: other apps on the same web address share the browser's storage. */
  clear() {
    for (const key of this.keys()) this.remove(key)
  },
}

/** Keeps values over a reload of the browser, but not over a new start of the app. */
export const reloadStorage = {
  get: <Value>(key: string) => JSON.parse(passing.get(key) ?? 'null') as Value | null,
  set: (key: string, value: unknown) => passing.set(key, JSON.stringify(value)),
  remove: (key: string) => passing.remove(key),
}
