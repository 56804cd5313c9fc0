/*
 * Checks which buttons `orderActions` offers for a mall order and how `receiptTimeLeft` counts
 * down. Where time matters, both get a fixed `now`, so the results do not depend on the clock.
 */
import { expect, test } from 'vitest'
import type { MallOrder, MallOrderItem } from '@/api/shopOrder'
import { orderActions, receiptTimeLeft } from './orderRules'

const time = '2024-01-05 09:00:00'
/**
 * Minutes past 59 roll over into hours and days, so large values give later dates.
 */
const after = (minutes: number, seconds = 0) => new Date(2024, 0, 5, 9, minutes, seconds).getTime()

const order = (orderStatus: string, afterSaleStatus: MallOrder['afterSaleStatus'], item: Partial<MallOrderItem> = {}) =>
  ({ orderStatus, afterSaleStatus, createTime: time, orderItems: [item] }) as MallOrder

// The after-sale codes mix numbers, strings, null and undefined because `isAmong` converts them
// with `Number` and takes a missing one as 0.
test.each([
  [order('0', null), '取消订单 立即付款'],
  [order('1', 0), '申请售后'],
  [order('1', 7), ''],
  [order('1', '8'), '删除订单'],
  [order('3', undefined), '申请售后 确认收货'],
  [order('3', '3'), '申请售后 确认收货'],
  [order('3', 6), '申请售后 确认收货'],
  [order('3', 1), ''],
  [order('4', null, { evaluateStatus: null }), '发布评价 删除订单'],
  [order('4', 2, { evaluateStatus: '0' }), '发布评价 删除订单'],
  [order('4', 5, { evaluateStatus: 0 }), '删除订单'],
  [order('4', null), '删除订单'],
  [order('5', null), ''],
])('a mall order has just the buttons that its state allows (case %#)', (row, buttons) => {
  expect(orderActions(row, after(30)).join(' ')).toBe(buttons)
})

test('half an hour and a second after it was made, an order can be neither paid nor cancelled', () => {
  expect(orderActions(order('0', null), after(30, 1))).toEqual([])
})

test('the time until an order counts as received is rounded down and stops at zero', () => {
  // 240 hours less 77.5 leave 162.5, rounded down to 162: 6 days and 18 hours.
  expect(receiptTimeLeft(time, after((3 * 24 + 5.5) * 60))).toEqual({ days: 6, hours: 18 })
  expect(receiptTimeLeft(time, after(11 * 24 * 60))).toEqual({ days: 0, hours: 0 })
  expect(receiptTimeLeft(null)).toBeUndefined()
})
