/*
 * Checks which provider `pay` opens and when it opens none, with mocks for the parking service's
 * order and the opening of the provider.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { ParkingPayOrder } from '@/api/parkingService'
import { pay } from './pay'

/**
 * Vitest moves `vi.mock` above the imports, so the mocks that its factories use must be created
 * just as early.
 */
const { getPayOrderInfo, payOrder } = vi.hoisted(() => ({ getPayOrderInfo: vi.fn(), payOrder: vi.fn() }))
vi.mock('./parkingClient', () => ({ getPayOrderInfo }))
vi.mock('@/platform/payment', async original => ({ ...(await original<object>()), payOrder }))

const order = { bizId: '1', payWay: 'wxv2pay' } as ParkingPayOrder
const reply = { code: 200, data: { payLaunchKey: 'key' } }

beforeEach(() => {
  vi.resetAllMocks()
  getPayOrderInfo.mockResolvedValue(reply)
})

// In the last row, "wxpay" is a provider's id and not a `payWay`, so the search finds nothing and
// Alipay opens.
test.each([
  ['wxv2pay', 'wxpay'],
  ['alipay', 'alipay'],
  ['wxpay', 'alipay'],
])('an order with `payWay` %s opens the provider %s', async (payWay, provider) => {
  await pay({ ...order, payWay })
  expect(payOrder.mock.calls).toEqual([[{ provider, orderInfo: 'key' }]])
})

test('no provider opens for a NATIVE order, nor if the parking service makes no order', async () => {
  expect(await pay({ ...order, tradeType: 'NATIVE' })).toBe(reply)
  getPayOrderInfo.mockResolvedValue({ code: 200, data: null })
  await expect(pay(order)).rejects.toBe('获取预支付定单失败')
  getPayOrderInfo.mockRejectedValue({ code: 300, msg: '' })
  await expect(pay({ ...order, tradeType: 'NATIVE' })).rejects.toBe('获取预支付定单失败')
  expect(payOrder).not.toHaveBeenCalled()
})
