/*
 * Checks the order of answers in `useOrderWithCode`. The mocked code request stays open until the
 * test resolves it, so two requests can be answered in reverse.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import type { ParkOrderDetail } from '@/api/parkOrderDetail'
import { inPage } from '../../../../../test/inPage'
import { useOrderWithCode } from './useOrderWithCode'

const answers = vi.hoisted(() => [] as ((reply: object) => void)[])
vi.mock('@/api/parkOrderDetail', () => ({ findById: async () => ({ code: 200, msg: '', data: { status: 2 } }) }))
vi.mock('@/api/visitorQrcode', () => ({ getPassOrcode: () => new Promise(resolve => answers.push(resolve)) }))

test('a door code that arrives late never replaces a newer one', async () => {
  const channel = 'channel_park_reservation_detail'
  let shown!: ReturnType<typeof useOrderWithCode>
  await inPage(() => void (shown = useOrderWithCode(channel)), { [channel]: { id: '1' } as ParkOrderDetail })
  // Loading the order again asks for a second door code, as status 2 calls for one. `answers` then
  // holds two resolvers, the oldest first.
  await shown.order.reload()
  for (const [round, resultData] of [
    [1, 'new'],
    [0, 'old'],
  ] as const) {
    // The later request is answered first. The earlier answer must then be dropped, because its
    // round is no longer the current one.
    answers[round]({ code: 200, msg: '', data: { resultCode: 1, resultData } })
    await flushPromises()
  }
  expect(shown.code.value).toEqual({ text: 'new' })
})
