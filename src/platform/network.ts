import { within } from './errors'
import { shell } from './shell'

export interface NetworkChange {
  isConnected: boolean
  networkType: string
}

interface Connection {
  type?: string
  effectiveType?: string
}

const inBrowser = () => {
  if (!navigator.onLine) return 'none'
  const { type, effectiveType } = (navigator as { connection?: Connection }).connection ?? {}
  return type ?? effectiveType ?? 'unknown'
}

export function timeoutSignal(milliseconds: number) {
  const controller = new AbortController()
  setTimeout(() => controller.abort(), milliseconds)
  return controller.signal
}

/**
 * Whether the app's files can be reached, so that a reload would work: without them, the browser would show its error
 * page in place of the app. Asks by GET, as some servers refuse HEAD.
 */
export const canReload = () =>
  fetch(location.pathname, { cache: 'no-store', signal: timeoutSignal(5000) }).then(
    ({ ok }) => ok,
    () => false,
  )

/** The kind of network; "none" when offline. Always resolves, and soon, since the start of the app waits for it. */
export async function networkType(): Promise<string> {
  if (!shell()) return inBrowser()
  const ask = async () => (await (await import('@capacitor/network')).Network.getStatus()).connectionType
  return within(1500, ask(), inBrowser())
}

export function onNetworkChange(listener: (change: NetworkChange) => void): () => void {
  if (shell()) {
    const handle = import('@capacitor/network').then(({ Network }) =>
      // Go by the type, not by `connected`: Android sets that only after reaching its own test server, which a park
      // may block.
      Network.addListener('networkStatusChange', ({ connectionType }) => {
        listener({ isConnected: connectionType !== 'none', networkType: connectionType })
      }),
    )
    return () => void handle.then(({ remove }) => remove())
  }
  const tell = () => listener({ isConnected: navigator.onLine, networkType: inBrowser() })
  addEventListener('online', tell)
  addEventListener('offline', tell)
  return () => {
    removeEventListener('online', tell)
    removeEventListener('offline', tell)
  }
}
