/*
 * Checks that `useDiscussion` keeps the newest head when answers arrive in the wrong order. The
 * test holds back each answer by storing its `resolve` and then releases them itself.
 */
import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import type { MomentPost } from '@/api/moment'
import type { ApiResponse } from '@/util/request'
import { inPage } from '../../../../test/inPage'
import { useDiscussion } from './useDiscussion'

vi.mock('@/api/momentComment', () => ({
  findCommentList: async () => ({ code: 200, msg: '', data: { data: [], total: 0 } }),
}))

test('if a moment is loaded twice, a late answer to the first request does not replace the answer to the second', async () => {
  const answers: ((reply: ApiResponse<MomentPost>) => void)[] = []
  let discussion!: ReturnType<typeof useDiscussion<MomentPost>>
  await inPage(() => {
    discussion = useDiscussion({
      find: () => new Promise<ApiResponse<MomentPost>>(resolve => answers.push(resolve)),
      texts: { failed: '', missing: '', deleteTitle: '' },
      report: () => {},
      onHead: () => {},
    })
  })
  // Neither reload is awaited, since both wait for answers that are given only below.
  void discussion.comments.reload()
  void discussion.comments.reload()
  // Answers the second request first. When "old" arrives, its reading number is 1 while the latest
  // is 2, so it is discarded.
  for (const [round, id] of [
    [1, 'new'],
    [0, 'old'],
  ] as const) {
    answers[round]({ code: 200, msg: '', data: { id } as MomentPost })
    await flushPromises()
  }
  expect(discussion.head.value?.id).toBe('new')
})
