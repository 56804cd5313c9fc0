/*
 * Gives the codes of a termination their texts; `terminationType` is built from `typeList`, so
 * their names agree.
 */
import { codeTable } from '@/common/codeTable'

export const typeList = [
  { id: '0', name: '到期解约' },
  { id: '1', name: '中途解约' },
]

export const terminationType = codeTable(Object.fromEntries(typeList.map(({ id, name }) => [id, name])))

export const terminationStatus = codeTable({
  0: ['未处理', '#fbbd08'],
  1: ['已处理', '#5ac725'],
  2: ['已取消', '#909399'],
})
