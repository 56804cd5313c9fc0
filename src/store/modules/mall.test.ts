/*
 * Runs the mall store against a stubbed `fetch` and checks which outcomes overwrite its numbers.
 * Each test sets the shared `answer` before calling the store, since the stub reads it only when a
 * request is made.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import type { MenuNode } from '@/api/types'
import { connectRequests } from '../../../test/requests'
import { useMallStore } from './mall'

/**
 * Undefined stands for a lost connection: `fetch` then rejects, and the failure has no `code`.
 */
let answer: object | undefined

beforeEach(() => {
  setActivePinia(createPinia())
  connectRequests()
  vi.stubGlobal('fetch', async () => (answer ? Response.json(answer) : Promise.reject(new TypeError('offline'))))
})

test.each([
  ['a filled cart', { code: 200, data: { total: 2 } }, 2, 'resolves'],
  ['an empty cart', { code: 200, data: { total: 0 } }, 0, 'rejects'],
  ['a refusal', { code: 300 }, 0, 'rejects'],
  ['no network', undefined, 5, 'rejects'],
] as const)('only an answer changes the number of goods in the cart: %s', async (_name, given, count, outcome) => {
  const mall = useMallStore()
  // No answer below gives 5, so a 5 at the end means that the store left the number alone.
  mall.shoppingNum = 5
  answer = given
  await expect(mall.getShopingNum())[outcome].toBeDefined()
  expect(mall.shoppingNum).toBe(count)
})

test('menu entries keep their numbers of orders after a refusal, and lose them without a network', async () => {
  const mall = useMallStore()
  const entries = ['special_mall_delivered', 'special_mall_refund'].map(menuCode => ({ menuCode }) as MenuNode)
  answer = { code: 200, data: { undeliveredTotal: 4 } }
  await mall.getMallOrderNum({ children: entries })
  const counted = [{ menuCode: 'special_mall_delivered', mallNum: 4 }, { menuCode: 'special_mall_refund' }]
  expect(mall.mallOrder).toEqual(counted)
  answer = { code: 300 }
  await expect(mall.getMallOrderNum({ children: entries })).rejects.toMatchObject(answer)
  expect(mall.mallOrder).toEqual(counted)
  answer = undefined
  await expect(mall.getMallOrderNum({ children: entries })).rejects.toBeDefined()
  // The store adds `mallNum` to copies, so `entries` still lack it and this shows that the 4 is
  // gone.
  expect(mall.mallOrder).toEqual(entries)
})
