import { get } from '@/util/request'

/**
 * Sends a verification code by text message. Answers 1 if it was sent, and 2 if codes were requested too often. Any
 * other answer means that none was sent.
 */
export const sendSmsCode = get<{ phone: string; captcha?: string }, number>('/messageSend/sendSmsCode')
