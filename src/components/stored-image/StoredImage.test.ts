import { mount } from '@vue/test-utils'
import { createPinia } from 'pinia'
import { expect, test } from 'vitest'
import { nextTick } from 'vue'
import { retryPictures } from '@/common/failedPictures'
import MenuGrid from '../menu-grid/MenuGrid.vue'
import StoredImage from './StoredImage.vue'

const url = 'http://files.test/a.png'
const global = { plugins: [createPinia()] }

test.each([
  ['a picture', () => mount(StoredImage, { props: { file: url }, global })],
  ['the stand-in for a missing one', () => mount(StoredImage, { props: { fallback: url }, global })],
  ['a menu icon', () => mount(MenuGrid, { props: { nodes: [{ iconPath: url }] }, global })],
])('%s that failed shows a sign that needs no network, and is asked for again', async (_, create) => {
  const picture = create().find('img')
  await picture.trigger('error')
  expect(picture.attributes('src')).toMatch(/^data:/)
  retryPictures()
  await nextTick()
  expect(picture.attributes('src')).toBe(url)
})
