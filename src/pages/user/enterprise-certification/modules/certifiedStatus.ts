/*
 * Gives the certification codes 0 to 2 their label and tone.
 */
import { codeTable } from '@/common/codeTable'

export const certifiedStatus = codeTable({ 0: ['审核中', 'gold'], 1: ['已认证', 'green'], 2: ['已拒绝', 'red'] })
