/*
 * Mounts the card of a post with a mocked like API, and checks that a double tap sends one request
 * and that the post's content type decides how its files are drawn. Both tests build their card
 * with `create`, which fills in an unliked post with 4 likes.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { createPinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import type { MomentPost } from '@/api/moment'
import * as momentLike from '@/api/momentLike'
import { pageKey } from '@/platform'
import VardoMoment from './VardoMoment.vue'

vi.mock('@/api/momentLike', () => ({ like: vi.fn(), cancelLike: vi.fn() }))

function create(post: object) {
  const dataList = reactive([{ id: '1', isLike: 0, likeCount: 4, ...post } as MomentPost])
  // The component is mounted outside a page here, so an empty object stands in for what `pageKey`
  // provides.
  return mount(VardoMoment, {
    props: { dataList },
    global: { plugins: [createPinia()], provide: { [pageKey as symbol]: {} } },
  })
}

test('two quick taps on the like button send one like', async () => {
  // The request stays pending for 20 ms, so the second tap arrives while the first is still under
  // way.
  vi.mocked(momentLike.like).mockImplementation(() => new Promise(resolve => setTimeout(resolve, 20)))
  const like = create({}).find('.like-button')
  await like.trigger('click')
  await like.trigger('click')
  await flushPromises()
  expect(momentLike.like).toHaveBeenCalledOnce()
  // Polls because the count rises from 4 to 5 only after the delayed reply.
  await expect.poll(() => like.text()).toBe('5')
})

const media = (mediaType: number, ...posters: string[]) =>
  posters.map((mediaThumbnail, at) => ({ mediaType, mediaUrl: `http://files.test/${at}`, mediaThumbnail }))
const poster = 'http://files.test/poster.png'

// The first case gives its files `mediaType` 1, yet expects two videos, because `contentType` is
// 3. Its second file has no poster and takes the first one's.
test.each([
  ['videos, all with the first poster', 3, media(1, poster, ''), 2, [poster, poster]],
  ['a video without a poster', 3, media(2, ''), 1, ['./static/logo.png']],
  ['pictures', 2, media(2, poster), 0, ['http://files.test/0']],
  ['nothing but text', 1, media(1, ''), 0, []],
])('the type of a post decides how its files show: %s', (_, contentType, mediaList, videos, pictures) => {
  const card = create({ contentType, mediaList })
  expect(card.findAll('[aria-label="播放视频"]')).toHaveLength(videos)
  expect(card.findAll('.media-grid img').map(picture => picture.attributes('src'))).toEqual(pictures)
})
