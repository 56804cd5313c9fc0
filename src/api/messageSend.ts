import { get } from '@/util/request'

/** Answers 1 sent, 2 too often, else not sent. */
export const sendSmsCode = get<{ phone: string; captcha?: string }, number>('/messageSend/sendSmsCode')
