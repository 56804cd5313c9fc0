import { useAppStore, useUserStore } from '@/store'
import { installRequestLayer } from '@/util/request'

/** Lets operations run in a unit test: for the stores of the present pinia, towards http://park, and without notices. */
export function connectRequests() {
  const session = useUserStore()
  installRequestLayer({
    session: () => session,
    device: useAppStore,
    initDeviced: async () => undefined,
    apiBaseUrl: () => 'http://park',
    proxyUrl: () => '',
    toast: () => undefined,
    loginQuestion: () => undefined,
    endLogin: () => {
      session.token = ''
    },
    openLogin: async () => undefined,
  })
  return session
}
