import { get } from '@/util/request'

/** `resultCode` 1: `resultData` is the text of the door code. 2: the door code is not valid yet. 3: it has expired. */
export const getPassOrcode = get<
  { orderId: string; pkresceId: string },
  { resultCode: number; resultData: string | null } | null
>('/visitorQrcode/getPassQrcode')
