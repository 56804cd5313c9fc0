/*
 * Gives the labels for a work order's handling status, kind of problem and urgency, each looked up
 * by a code that starts at 1. All three tables pass `numbersOnly`; the status table also sets
 * tones and `accent`.
 */
import { codeTable } from '@/common/codeTable'

const numbersOnly = { numbersOnly: true }

export const getHandleStatus = codeTable(
  {
    1: ['已申请', 'amber'],
    2: ['已派单', 'gold'],
    3: ['已接单', 'gold'],
    4: ['已挂单', 'gold'],
    5: ['已完成', 'green'],
    6: ['已归档', 'grey'],
  },
  { ...numbersOnly, accent: true },
)

export const getOrderLabel = codeTable(
  {
    1: '空调问题',
    2: '强弱电问题',
    3: '消防问题',
    4: '家具问题',
    5: '装修问题',
    6: '给排水问题',
    7: '燃气具问题',
    8: '渗漏水问题',
    9: '家电问题',
    10: '卫生洁具问题',
    11: '其他问题',
  },
  numbersOnly,
)

export const getLevelLabel = codeTable({ 1: '紧急', 2: '中等', 3: '一般' }, numbersOnly)
