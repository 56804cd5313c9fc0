/*
 * Mounts the topic tab in a page with both APIs mocked and notes in `asked` each request for
 * topics, and whether it ran in the background. The topics fail to load while the posts succeed,
 * so the test can tell a failure that brings a toast from a silent one.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import * as ui from '@/platform/toast'
import { noteStep } from '@/util/lastStep'
import { isInBackground } from '@/util/request'
import { inPage } from '../../../../../test/inPage'
import ReplaceMomentTopic from './ReplaceMomentTopic.vue'

const asked: string[] = []
vi.mock('@/api/momentTopic', () => ({
  async findTopicList({ tag }: { tag: string }) {
    asked.push(isInBackground() ? `${tag} in the background` : tag)
    throw { code: 300, msg: '' }
  },
}))
vi.mock('@/api/moment', () => ({
  // Five rows of a total of ten make two pages, which is why the first load asks for each tag
  // twice.
  findMomentList: async ({ pageNum }: { pageNum: number }) => ({
    code: 200,
    data: { data: Array.from({ length: 5 }, (_, at) => ({ id: `${pageNum}${at}`, likeCount: 0 })), total: 10 },
  }),
}))

test('when its posts load again after a step, the tab asks for the topics once, and says nothing if they do not load', async () => {
  const toast = vi.spyOn(ui, 'toast')
  await inPage(() => () => h(ReplaceMomentTopic))
  expect(asked, 'one time for each page of posts').toEqual(['today', 'hot', 'today', 'hot'])
  expect(toast).toHaveBeenCalledWith('初始化信息失败')

  asked.length = 0
  toast.mockClear()
  noteStep()
  await flushPromises()
  expect(asked).toEqual(['today in the background', 'hot in the background'])
  expect(toast).not.toHaveBeenCalled()
})
