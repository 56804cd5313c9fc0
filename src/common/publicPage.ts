import { useAppStore } from '@/store'

/** The address of a page that the backend shows to anybody, such as `inviteDetail?modelId=1`. */
export const publicPage = (page: string) =>
  new URL(`${useAppStore().apiBaseUrl}/userapi/common/${page}`, location.href).href
