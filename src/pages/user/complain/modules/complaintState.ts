import { codeTable } from '@/common/codeTable'

export const complaintState = codeTable({ 0: '未处理', 1: '已处理', 2: '已处理' })
