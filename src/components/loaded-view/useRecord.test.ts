import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { nextTick, ref } from 'vue'
import type { ApiResponse } from '@/util/request'
import { useRecord } from './useRecord'

/** A record of a day whose answers the test gives, in any order. */
function createRecord() {
  const answers: { with: (data: string) => Promise<unknown>; fail: () => Promise<unknown> }[] = []
  const day = ref(1)
  const record = useRecord(
    () =>
      new Promise<ApiResponse<string>>((resolve, reject) => {
        answers.push({
          with: data => (resolve({ code: 200, msg: '', data }), flushPromises()),
          fail: () => (reject({ code: 500 }), flushPromises()),
        })
      }),
    { reloadsOn: day },
  )
  const choose = (next: number) => {
    day.value = next
    return nextTick()
  }
  return { answers, choose, record, shown: () => [record.state, record.value] }
}

test('a late answer never replaces that of the newer choice', async () => {
  const { answers, choose, shown } = createRecord()
  await choose(2)
  await answers[1].with('second')
  await answers[0].with('first')
  expect(shown()).toEqual(['ready', 'second'])
})

test('a failure leaves the record that was reloaded, but never shows it for another choice', async () => {
  const { answers, choose, record, shown } = createRecord()
  await answers[0].with('first')
  void record.reload()
  await answers[1].fail()
  expect(shown()).toEqual(['ready', 'first'])
  await choose(2)
  expect(shown()).toEqual(['ready', 'first'])
  await answers[2].fail()
  expect(shown()).toEqual(['failed', undefined])
})
