import { useAppStore, useUserStore } from '@/store'
import { installRequestLayer } from '@/util/request'

/**
 * Connects the request client for a unit test: it uses the stores of the present pinia, sends requests to http://park,
 * and shows neither toasts nor dialogs.
 */
export function connectRequests() {
  const session = useUserStore()
  installRequestLayer({
    session: () => session,
    device: useAppStore,
    initDeviced: async () => undefined,
    apiBaseUrl: () => 'http://park',
    proxyUrl: () => '',
    toast: () => undefined,
    stayingHere: () => () => true,
    loginQuestion: () => undefined,
    endLogin: () => {
      session.token = ''
    },
    openLogin: async () => undefined,
  })
  return session
}
