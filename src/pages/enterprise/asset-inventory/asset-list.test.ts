/*
 * Holds back the answers to the list requests and releases them one by one, so that a count can
 * fall between a request and its answer.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import { noteStep } from '@/util/lastStep'
import { inPage } from '../../../../test/inPage'
import AssetList from './asset-list.vue'
import { sentLines } from './modules/inventory'

/**
 * One resolver for each request, in the order in which the requests were made.
 */
const answers: (() => void)[] = []
vi.mock('@/api/fixedAssetInventoryDetail', () => ({
  countStatus: async () => ({ code: 200, data: {} }),
  findPageList: () =>
    new Promise(resolve => {
      const lines = [{ id: '1', name: '椅子', status: 0 }]
      answers.push(() => resolve({ code: 200, data: { data: lines, total: 1 } }))
    }),
}))

test('what was just counted cannot be ticked again in lines that were requested before the count', async () => {
  const { view } = await inPage(() => () => h(AssetList))
  const row = () => [view.find('.status-tag').text(), view.find('[aria-label="选择"]').exists()]
  // Marks the line as counted while the first request is still open.
  sentLines.set('1', 'saved')
  noteStep()
  answers[0]!()
  await flushPromises()
  // The late answer still has `status` 0, but the mark in `sentLines` outweighs it.
  expect(row()).toEqual(['已盘点', false])
  answers[1]!()
  await flushPromises()
  // The second request came after the count, so its `status` 0 is believed.
  expect(row(), 'as the newer line says').toEqual(['未盘点', true])
})
