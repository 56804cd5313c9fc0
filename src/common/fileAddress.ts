import { doWithout } from '@/platform'
import { useAppStore } from '@/store'
import { fileUrl, fileUrls, firstFileUrl } from './files'

let isAsking = false

/** The base address of stored files. If it is not known yet, this requests it, and returns an empty text for now. */
function fileServer() {
  const app = useAppStore()
  if (!app.gainBaseUrl && !isAsking) {
    isAsking = true
    void app
      .initGainBaseUrl()
      .catch(doWithout)
      .finally(() => (isAsking = false))
  }
  return app.gainBaseUrl
}

/**
 * `fileUrl`, `fileUrls` and `firstFileUrl` with the base address filled in. In a template or `computed`, the results
 * update as soon as that address is known.
 */
export const fileAddress = (path: string | null | undefined) => fileUrl(path, fileServer())
export const fileAddresses = (value: unknown) => fileUrls(value, fileServer())
export const firstFileAddress = (value: unknown) => firstFileUrl(value, fileServer())
