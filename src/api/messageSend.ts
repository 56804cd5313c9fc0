import { get } from '@/util/request'

/**
 * Sends a verification code by text message. Answers 1 if the code was sent, and 2 if it was not sent because codes
 * were requested too often. Any other answer also means that it was not sent.
 */
export const sendSmsCode = get<{ phone: string; captcha?: string }, number>('/messageSend/sendSmsCode')
