/*
 * Mounts Waterfall with short lists and compares the card texts of each column, top to bottom,
 * with the expected ones. A fake `Image` decides how each picture ends, so the order in which
 * cards are placed depends only on the addresses in the list. The tests cover slow and broken
 * pictures, appended cards, a changed number of columns and a list that replaces another.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import Waterfall from './Waterfall.vue'

/** Pictures named "broken" fail, those named "stuck" never settle. */
vi.stubGlobal(
  'Image',
  class {
    onload = () => {}
    onerror = () => {}
    /**
     * The handler is looked up when the microtask runs, not when the address is set. The fake has
     * no `naturalHeight`, so `measurePicture` gives every picture the ratio 4 / 3.
     */
    set src(address: string) {
      if (address === 'broken') queueMicrotask(() => this.onerror())
      else if (address !== 'stuck') queueMicrotask(() => this.onload())
    }
  },
)

afterEach(() => {
  vi.useRealTimers()
})

/**
 * The number in a title is the index within one call, so it starts at 0 again for appended items:
 * `items('x', 'y')` gives "0x" and "1y".
 */
const items = (...pictures: string[]) => pictures.map((imgUrl, index) => ({ imgUrl, title: `${index}${imgUrl}` }))
const columnsOf = (view: ReturnType<typeof mount>) =>
  view.findAll('.column').map(column =>
    column
      .findAll('article')
      .map(card => card.text())
      .join(' '),
  )

test('the next cards wait 3 seconds at most for a picture that never loads, and a broken picture is left out of its card', async () => {
  vi.useFakeTimers()
  const view = mount(Waterfall, { props: { dataSource: items('a', 'stuck', 'broken', '') } })
  await flushPromises()
  expect(columnsOf(view)).toEqual(['0a', ''])
  // After exactly the `patience` of `measurePicture`, "stuck" gets its place, and the two cards
  // behind it follow.
  await vi.advanceTimersByTimeAsync(3000)
  expect(columnsOf(view)).toEqual(['0a 2broken', '1stuck 3'])
  expect(view.findAll('img')).toHaveLength(2)
  await view.findAll('article')[1].trigger('click')
  expect(view.emitted('itemClick')![0]).toEqual([{ imgUrl: 'broken', title: '2broken', errorFlag: 'error' }])
})

test('appended cards come after the others, and a new number of columns takes effect only with another list', async () => {
  const view = mount(Waterfall, { props: { dataSource: items('', '', '') } })
  await view.setProps({ appendArray: items('x', 'y') })
  await flushPromises()
  expect(columnsOf(view)).toEqual(['0 2 1y', '1 0x'])
  await view.setProps({ col: 3 })
  await flushPromises()
  expect(columnsOf(view), 'cards stay where they are').toEqual(['0 2 1y', '1 0x'])
  await view.setProps({ dataSource: items('z') })
  await flushPromises()
  expect(columnsOf(view)).toEqual(['0z', '', ''])
})

test('cards keep their places and get their new texts if the new list begins with the same pictures', async () => {
  const view = mount(Waterfall, { props: { dataSource: items('a', 'b', 'c') } })
  await flushPromises()
  const [first] = view.findAll('article')
  const changed = items('a', 'b', 'c', 'd').map(item => ({ ...item, title: `${item.title}!` }))
  await view.setProps({ dataSource: changed })
  // Checked before the promises are flushed: the old cards already have their new texts, while
  // "3d!" still waits for its picture.
  expect(columnsOf(view)).toEqual(['0a! 2c!', '1b!'])
  await flushPromises()
  expect(columnsOf(view)).toEqual(['0a! 2c!', '1b! 3d!'])
  expect(view.find('article').element).toBe(first.element)
  await view.setProps({ dataSource: [{ ...changed[0], imgUrl: 'z' }, ...changed.slice(1)] })
  await flushPromises()
  expect(view.find('img').attributes('src')).toBe('z')
})
