/*
 * Compares the inline styles of two rendered status tags.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { codeTable } from '@/common/codeTable'
import BoxTitle from './BoxTitle.vue'

test('states that share the theme’s colour differ by their dot', () => {
  const state = codeTable({ 0: ['待处理', 'amber'], 1: ['已完成', 'green'] }, { accent: true })
  const looks = [0, 1].map(code => {
    const tag = mount(BoxTitle, { props: { status: state(code) } }).get('.status-tag')
    return [tag.attributes('style'), tag.get('i').attributes('style')]
  })
  // With `accent`, the tags themselves look the same, so only the dot, the `i` element, tells
  // amber from green.
  expect(looks[0][0]).toBe(looks[1][0])
  expect(looks[0][1]).not.toBe(looks[1][1])
})
