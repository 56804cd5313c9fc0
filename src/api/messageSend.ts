import { get } from '@/util/request'

/**
 * Answers 1 if the code was sent, and 2 if codes were requested too often. Any other answer means that none was sent.
 */
export const sendSmsCode = get<{ phone: string; captcha?: string }, number>('/messageSend/sendSmsCode')
