/*
 * Checks that the pagination bar requests only pages that exist, by its number field and by its
 * two buttons. The test never passes a requested page back as `current`, so the bar goes on
 * showing the page it was created with.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import VardoPagination from './VardoPagination.vue'

/**
 * 438 entries at 50 a page make 9 pages, the last with 38 entries. That is why typing 40 requests
 * page 9.
 */
const create = (current: number, total = 438) => mount(VardoPagination, { props: { current, total, pageSize: 50 } })
/**
 * Keeps the events under test, since `emitted` may record others such as clicks.
 */
const events = (bar: ReturnType<typeof create>) =>
  Object.fromEntries(
    Object.entries(bar.emitted()).filter(([name]) => ['change', 'input', 'pageSizeChange'].includes(name)),
  )

test.each([
  ['a page inside', '4', { input: [[4]] }],
  ['a page past the end', '40', { input: [[9]] }],
  ['the page that shows', '2', {}],
  ['nothing', '', {}],
])('the number field requests only other pages that exist: typing %s', async (_, typed, expected) => {
  const bar = create(2)
  await bar.find('input').setValue(typed)
  expect(events(bar)).toEqual(expected)
  expect(bar.find('input').element.value).toBe('2')
})

test('the buttons request the previous and the next page, and are disabled where there is no such page', async () => {
  const ends = [
    [1, 438, [false, true]],
    [9, 438, [true, false]],
    [1, 0, [false, false]],
  ] as const
  for (const [current, total, expected] of ends) {
    const bar = create(current, total)
    expect(bar.findAll('.step').map(button => !(button.element as HTMLButtonElement).disabled)).toEqual(expected)
  }
  const bar = create(2)
  // Both clicks start from page 2, hence the requests for 1 and 3.
  for (const button of bar.findAll('.step')) await button.trigger('click')
  expect(events(bar)).toEqual({ change: [[{ current: 1 }], [{ current: 3 }]] })
})
