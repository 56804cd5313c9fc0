/*
 * Writes a yuan amount as a price, converting it through fen.
 */
import type { Yuan } from '@/api/types'
import { fenText, toFen } from '@/common/money'

export const priceText = (amount: Yuan | undefined) => `￥${fenText(toFen(amount))}`
