/*
 * Mounts pictures and makes them fail with an `error` event of the test's own, as no server
 * answers here. The first test checks that the source turns into a data URL and that
 * `retryPictures` brings the address back. The second makes the store's request for the server's
 * address fail once, then counts how often pictures ask for it.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { retryPictures } from '@/common/failedPictures'
import { useAppStore } from '@/store'
import MenuGrid from '../menu-grid/MenuGrid.vue'
import StoredImage from './StoredImage.vue'

const url = 'http://files.test/a.png'
const global = { plugins: [createPinia()] }

test.each([
  ['a picture', () => mount(StoredImage, { props: { file: url }, global })],
  ['the stand-in for a missing one', () => mount(StoredImage, { props: { fallback: url }, global })],
  ['a menu icon', () => mount(MenuGrid, { props: { nodes: [{ iconPath: url }] }, global })],
])(
  'a picture that did not load is replaced by a built-in sign, and loads when it is tried again: %s',
  async (_, create) => {
    const picture = create().find('img')
    await picture.trigger('error')
    expect(picture.attributes('src')).toMatch(/^data:/)
    retryPictures()
    await nextTick()
    expect(picture.attributes('src')).toBe(url)
  },
)

test('if the address of the file server did not load, the next picture requests it again', async () => {
  setActivePinia(createPinia())
  const app = useAppStore()
  const ask = vi.spyOn(app, 'initGainBaseUrl').mockRejectedValueOnce({ code: 300 })
  const draw = async () => {
    const picture = mount(StoredImage, { props: { file: 'a.png' } }).find('img')
    await flushPromises()
    return picture
  }
  const first = await draw()
  ask.mockImplementationOnce(async () => {
    app.gainBaseUrl = 'http://files.test'
    return { code: 200, msg: '', data: { baseUrl: '' } }
  })
  // `first` comes last because it was drawn before the address was known, and has to catch up
  // without being mounted again. The second picture asks again, and the third finds the address in
  // the store, hence two requests.
  for (const picture of [await draw(), await draw(), first]) expect(picture.attributes('src')).toBe(url)
  expect(ask).toHaveBeenCalledTimes(2)
})
