import { get } from '@/util/request'

export const getPassOrcode = get<{ orderId: string; pkresceId: string }, { resultCode: number; resultData: string }>(
  '/visitorQrcode/getPassQrcode',
)
