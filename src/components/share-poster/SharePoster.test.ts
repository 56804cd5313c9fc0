/*
 * Checks how a poster's title is broken into lines, and what a tap on the save button does.
 * Drawing and saving are replaced by mocks, so a poster is just a text that names its link, and
 * each test decides whether drawing or saving succeeds.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { playPlatform } from '@/platform'
import { titleLines } from './drawPoster'
import SharePoster from './SharePoster.vue'

/**
 * Vitest moves `vi.mock` above the imports, so the mocks that its factory uses must be created by
 * `vi.hoisted`.
 */
const { saveToAlbum, toast } = vi.hoisted(() => ({ saveToAlbum: vi.fn(), toast: vi.fn() }))
vi.mock('@/platform', async original => ({ ...(await original<object>()), saveToAlbum, toast }))
vi.mock('./drawPoster', async original => ({
  ...(await original<object>()),
  drawPoster(_title: string, link: string) {
    if (link === 'too long') throw new Error('no code')
    return `poster of ${link}`
  },
}))

test.each([
  ['一二', ['一二']],
  ['一二三四五😀', ['一二三', '四五😀']],
  ['一二三四五六七', ['一二三', '四五…']],
])('the title %s takes two lines at most', (title, lines) => {
  // Three characters fit on a line. Spreading the text counts the emoji as one, and the ellipsis
  // takes up one of the three places.
  expect(titleLines(title, text => [...text].length <= 3)).toEqual(lines)
})

test.each([
  ['android', false, undefined, true],
  ['android', true, '已保存到相册', true],
  ['web', true, '已交给浏览器下载', true],
  ['web', true, undefined, false],
] as const)(
  'on %s, a double tap on 保存图片 saves the newest poster only once (`waits`: %s; notice: %s)',
  async (platform, waits, told, closes) => {
    vi.clearAllMocks()
    playPlatform(platform)
    // A row without a notice stands for a save that yields `false`. The overlay then stays open if
    // `waits` is set, and closes if it isn't.
    saveToAlbum.mockResolvedValue(!!told)
    const card = { title: '', summary: '', picture: '', link: 'old' }
    const overlay = mount(SharePoster, { props: { card, waits, show: true } })
    await vi.dynamicImportSettled()
    // The card changes after the first poster had time to be drawn, so saving must not use the one
    // for `old`.
    await overlay.setProps({ card: { ...card, link: 'new' } })
    const save = overlay.findAll('button')[2].element
    // Nothing is awaited between the taps, so the second arrives while the first save is still
    // under way.
    save.click()
    save.click()
    await vi.dynamicImportSettled()
    await flushPromises()
    expect(saveToAlbum.mock.calls).toEqual([['poster of new']])
    expect(toast.mock.calls.map(([text]) => text as string)).toEqual(told ? [told] : [])
    expect(!!overlay.emitted('update:show')).toBe(closes)
  },
)

test('a user who saves a poster that could not be drawn is told so', async () => {
  vi.clearAllMocks()
  // This link makes the mocked `drawPoster` throw.
  const card = { title: '', summary: '', picture: '', link: 'too long' }
  const overlay = mount(SharePoster, { props: { card, waits: true, show: true } })
  await vi.dynamicImportSettled()
  await overlay.findAll('button')[2].trigger('click')
  await flushPromises()
  expect(toast.mock.calls.map(([text]) => text as string)).toEqual(['海报生成失败'])
  expect(saveToAlbum).not.toHaveBeenCalled()
})
