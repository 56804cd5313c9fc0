import { get } from '@/util/request'

/** Host, port and path of the file server, without a scheme. */
export const initGainBaseUrl = get<object, { baseUrl: string }>('/file/gainBaseUrl', {
  isBackground: true,
})
