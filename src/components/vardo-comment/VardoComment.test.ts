/*
 * Mounts a list of comments and checks what taps on its parts do: a tap on an entry opens an
 * action sheet, while the controls inside the entry act without it. The component reports likes
 * and deletions as events, and the tests compare their payloads.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { createPinia } from 'pinia'
import { afterEach, expect, test, vi } from 'vitest'
import * as modal from '@/common/modal'
import { pageKey } from '@/platform'
import type { Comment } from './comments'
import VardoComment from './VardoComment.vue'

const comment = (id: number, rest: Partial<Comment> = {}): Comment => ({
  id,
  nickName: '林可',
  content: '好',
  likeNum: 0,
  ...rest,
})
/**
 * The teleport stub keeps the action sheet inside the wrapper, where `find` can reach it.
 * `transition: false` turns off the default stub of the test utils, so the real transition is
 * used.
 */
const create = (...list: Comment[]) =>
  mount(VardoComment, {
    props: { list },
    global: {
      plugins: [createPinia()],
      provide: { [pageKey as symbol]: {} },
      stubs: { teleport: true, transition: false },
    },
  })

afterEach(() => {
  vi.restoreAllMocks()
})

test.each([
  ['cancel', undefined],
  ['confirm', [[7]]],
] as const)('users can delete their own comment, but are asked first: %s', async (answer, deleted) => {
  const ask = vi.spyOn(modal, 'userConfirms').mockResolvedValue(answer === 'confirm')
  const box = create(comment(7, { isSelf: true }))
  await box.find('.comment-entry').trigger('click')
  await box
    .findAll('.van-action-sheet__item')
    .find(entry => entry.text() === '删除')!
    .trigger('click')
  // The answer to the question arrives as a promise, so the event can be checked only after this.
  await flushPromises()
  expect(ask).toHaveBeenCalledOnce()
  expect(box.emitted('del')).toEqual(deleted)
})

test('others’ comments cannot be deleted; a tap on the like button or on "展开" opens no action sheet', async () => {
  // The two lengths lie on either side of the limit: 60 characters show in full, while 61 are cut
  // to 59 and get "展开".
  const box = create(comment(1, { content: '长'.repeat(61) }), comment(2, { content: '短'.repeat(60), hasLike: true }))
  const texts = () => box.findAll('.comment-entry p').map(text => text.text())
  expect(texts()).toEqual([`${'长'.repeat(59)}...展开`, '短'.repeat(60)])
  await box.find('.more').trigger('click')
  expect(texts()[0]).toBe(`${'长'.repeat(61)}收起`)
  for (const thumb of box.findAll('.comment-entry .like-button')) await thumb.trigger('click')
  // The payload depends on `hasLike`: 1 adds a like, and -1 takes back the one that the second
  // comment has.
  expect(box.emitted('likeComment')).toEqual([[{ commentId: 1, isLike: 1 }], [{ commentId: 2, isLike: -1 }]])
  expect(box.find('.van-action-sheet').exists()).toBe(false)
  // Shows that the sheet does open for this comment, so its absence before was due to where the
  // taps landed.
  await box.find('.comment-entry').trigger('click')
  expect(box.find('.van-action-sheet').text()).not.toContain('删除')
})

test('a page can scroll to the anchors #Comment and #Bottom, even if a comment has no text', () => {
  const box = create(comment(1, { content: null }))
  expect(['#Comment', '#Bottom'].map(id => box.find(id).text())).toEqual([
    expect.stringContaining('精选留言'),
    '-- 没有更多了 --',
  ])
})
