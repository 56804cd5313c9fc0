import { get } from '@/util/request'

/** `resultCode` 1: `resultData` is the text of the door code. 2 and 3: there is no code. */
export const getPassOrcode = get<
  { orderId: string; pkresceId: string },
  { resultCode: number; resultData: string | null } | null
>('/visitorQrcode/getPassQrcode')
