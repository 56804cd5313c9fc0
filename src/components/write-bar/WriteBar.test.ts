/*
 * Runs one scenario on WriteBar, with and without `panel`: a blank text, a double tap, a refusal
 * and a successful second try. The test itself decides when each sending ends.
 */
import { enableAutoUnmount, flushPromises } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { h } from 'vue'
import * as ui from '@/platform/toast'
import { inPage } from '../../../test/inPage'
import WriteBar from './WriteBar.vue'

const toast = vi.spyOn(ui, 'toast').mockImplementation(() => {})
enableAutoUnmount(afterEach)

test.each([false, true])('with `panel` %s, a text is sent once and stays in the box until stored', async panel => {
  let reply!: { resolve: (value?: unknown) => void; reject: (reason: unknown) => void }
  // Each call stores the handles of its own promise in `reply`, so the sending stays pending until
  // the test settles it.
  const send = vi.fn(() => new Promise((resolve, reject) => (reply = { resolve, reject })))
  const onSent = vi.fn()
  const { view, tap } = await inPage(
    () => () => h(WriteBar, { send, panel, placeholder: '写', refusedText: '不允许', onSent }),
  )
  if (panel) await tap('写')
  const box = view.find<HTMLInputElement>('input, textarea')

  await box.setValue('  ')
  await tap('发送')
  expect(toast).toHaveBeenLastCalledWith('评论内容不能为空')
  await box.setValue('好')
  await tap('发送')
  // This tap comes while the first sending is pending, so `send` must still have one call.
  await tap('发送')
  expect(send.mock.calls).toEqual([['好']])
  reply.reject({ code: 300, msg: '' })
  await flushPromises()
  expect([toast.mock.lastCall, box.element.value, onSent.mock.calls.length]).toEqual([['不允许'], '好', 0])
  await tap('发送')
  reply.resolve()
  await flushPromises()
  expect([box.element.value, onSent.mock.calls.length]).toEqual(['', 1])
})
