/*
 * Gives each of the two invoice codes a label and colour.
 */
import { codeTable } from '@/common/codeTable'

export const issueStatus = codeTable({ 0: ['未开票', 'red'], 1: ['已开票', 'green'] })
