/*
 * Copies a text and, once the attempt has ended, reports success or failure in a toast.
 */
import { copyText, toast } from '@/platform'

export async function copyAndTell(text: string, copiedText = '复制成功', options?: Parameters<typeof toast>[1]) {
  toast((await copyText(text)) ? copiedText : '复制失败', options)
}

export const copyOrderNumber = (text: string) => copyAndTell(text, '复制成功!', { duration: 2000 })
