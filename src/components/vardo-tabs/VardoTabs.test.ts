import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import VardoTabs from './VardoTabs.vue'

const create = (panes: 'fresh' | 'swiped' | 'alive' | 'lazy') =>
  mount(VardoTabs<string>, {
    props: { tabs: ['全部', '待处理', '已完成'], panes, modelValue: 0 },
    slots: { default: ({ tab }: { tab: string }) => tab },
  })
const living = (tabs: ReturnType<typeof create>) =>
  tabs
    .findAll('.pane')
    .map(pane => pane.text())
    .join(' ')

test.each([
  ['fresh', '全部', '待处理', '全部'],
  ['alive', '全部 待处理 已完成', '全部 待处理 已完成', '全部 待处理 已完成'],
  ['lazy', '全部', '全部 待处理', '全部 待处理'],
] as const)(
  'with `%s` panes, "%s" are mounted at the start, "%s" on the second tab, and "%s" after the return to the first tab',
  async (panes, ...expected) => {
    const tabs = create(panes)
    const seen = [living(tabs)]
    for (const modelValue of [1, 0]) {
      await tabs.setProps({ modelValue })
      seen.push(living(tabs))
    }
    expect(seen).toEqual(expected)
  },
)

test.each([
  ['to the left', -90, 10, [[1]]],
  ['past the first pane', 90, 10, undefined],
  ['that rather scrolls', -90, 80, undefined],
  ['of a few pixels', -30, 0, undefined],
])('only a long sideways swipe towards another pane changes the tab: a swipe %s', async (_, x, y, changes) => {
  const tabs = create('swiped')
  await tabs.find('.pane').trigger('touchstart', { touches: [{ clientX: 200, clientY: 200 }] })
  await tabs.find('.pane').trigger('touchend', { changedTouches: [{ clientX: 200 + x, clientY: 200 + y }] })
  expect([tabs.emitted('change'), tabs.emitted('update:modelValue')]).toEqual([changes, changes])
})
