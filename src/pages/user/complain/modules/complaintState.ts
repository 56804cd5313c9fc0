/*
 * Gives each complaint state its label and tone; 1 and 2 look the same.
 */
import { codeTable } from '@/common/codeTable'

export const complaintState = codeTable(
  { 0: ['未处理', 'amber'], 1: ['已处理', 'green'], 2: ['已处理', 'green'] },
  { accent: true },
)
