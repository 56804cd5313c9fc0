import type { BillFeeItem, MeterReading } from '@/api/enterpriseBill'
import { toFen } from '@/common/money'

/** "2023-07" becomes "2023年7月", and "2023/07/05" becomes "2023年7月5日". */
export function periodText(period: string | null | undefined) {
  const parts = (period ?? '').split(' ')[0].split(/[-/]/)
  if (parts.length !== 2 && parts.length !== 3) return ''
  return parts.map((part, index) => `${index ? part.replace(/^0/, '') : part}${'年月日'[index]}`).join('')
}

interface Calculation {
  unit: string
  quantity?: { label: string; field?: 'area' | 'usage' }
  /**
   * The title of this fee's cards on the page with the meter readings. A fee without a title has no link to that page.
   */
  heading?: string
}

const calculations: Record<number, Calculation> = {
  1: { unit: '元/平方米', quantity: { label: '建筑面积', field: 'area' } },
  2: { unit: '元/吨', quantity: { label: '水表用量', field: 'usage' } },
  3: { unit: '元/度', quantity: { label: '电表用量', field: 'usage' }, heading: '电费' },
  4: { unit: '元/吨', quantity: { label: '', field: 'usage' } },
  5: { unit: '元/度', heading: '公摊电' },
}

export const calculationOf = ({ calcType }: Pick<BillFeeItem, 'calcType'>): Calculation =>
  calculations[Number(calcType)] ?? { unit: '', quantity: { label: '' } }

export const hasUnitPrice = ({ currUnitPrice }: Pick<BillFeeItem, 'currUnitPrice'>) =>
  !!currUnitPrice && currUnitPrice !== '0'

/** The amount in yuan, cut to whole fen; empty without a price or without usage. */
export function meterAmount({ unitPrice, useVal }: Pick<MeterReading, 'unitPrice' | 'useVal'>) {
  const product = Number(unitPrice) * Number(useVal)
  return product ? String(toFen(product) / 100) : ''
}
