import { shallowReactive } from 'vue'
import { codeTable } from '@/common/codeTable'
import { openPage } from '@/platform'

export const taskStatus = codeTable({
  0: ['未开始', '#fbbd08'],
  1: ['进行中', '#3c9cff'],
  2: ['已完成', '#5ac725'],
  3: ['已归档', '#8799a3'],
})

export const lineStatus = codeTable({ 0: ['未盘点', '#fbbd08'], 1: ['已盘点', '#3c9cff'] })

/**
 * The ids of inventory lines whose count is being sent, or was saved since the list was loaded. They cannot be ticked
 * for another count.
 */
export const sentLines = shallowReactive(new Map<string, 'sending' | 'saved'>())

/**
 * Forgets the lines whose count was saved. Call this when a page gets lines that were requested after the last count:
 * they tell themselves which of them still have to be counted.
 */
export const forgetSaved = () =>
  sentLines.forEach((state, id) => {
    if (state === 'saved') sentLines.delete(id)
  })

export const openLines = (id: string) => openPage('/pages/enterprise/asset-inventory/asset-list', { query: { id } })
