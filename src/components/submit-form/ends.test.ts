/*
 * Runs the functions for the end of a form on a real stack of pages, with fake timers, and
 * compares the paths that remain open. The last test checks which refusals `inDialog` shows.
 */
import { enableAutoUnmount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { modal } from '@/common/modal'
import { tellAndLeave } from '@/common/tellAndLeave'
import { goBack, openPages, uncheckedAddress, usePage } from '@/platform'
import { refusalText } from '@/util/request'
import { markTold } from '@/util/request/refusal'
import { inPage } from '../../../test/inPage'
import { openPage } from '../../../test/madeUpPages'
import { dialogThenOpen, dialogThenReplace, inDialog, toastThenBack, toastThenReplace } from './ends'

const other = uncheckedAddress('/other')
/**
 * Two parts of one page both find that the user may not see it. Together they must close one page,
 * not also the one below.
 */
function turnAwayTwice() {
  const [page, part] = [usePage(), usePage()]
  return () => Promise.all([tellAndLeave(page), tellAndLeave(part)])
}
const stack = () => openPages.value.map(page => page.route.path).join(' ')

enableAutoUnmount(afterEach)
beforeEach(() => void vi.useFakeTimers())

test.each([
  ['toast, then back', () => toastThenBack('好'), '/home'],
  ['toast, then the records', () => toastThenReplace('好', other), '/home /other'],
  ['dialog, then the records above', () => dialogThenOpen(other), '/home /page /other'],
  ['dialog, then the records in its place', () => dialogThenReplace(other), '/home /other'],
  ['no right to see the page', turnAwayTwice, '/home'],
])(
  '%s: the app leaves the page only after the user has read the text and has closed any other page opened meanwhile',
  async (_, create, expected) => {
    // In the first pass the page stays on top. In the second another page covers it, and the step
    // has to wait until that one is gone.
    for (const goesOn of [false, true]) {
      let end!: () => Promise<unknown>
      const { view } = await inPage(() => void (end = create()))
      void end()
      // 700 ms is still within the 800 ms of reading time, so a toast must not have closed the
      // page yet.
      await vi.advanceTimersByTimeAsync(700)
      expect(stack()).toBe('/home /page')
      if (goesOn) await openPage('/home', { animation: 'none' })
      modal.answer('confirm')
      await vi.advanceTimersByTimeAsync(2000)
      if (goesOn) {
        expect(stack()).toBe('/home /page /home')
        await goBack()
        await vi.advanceTimersByTimeAsync(0)
      }
      expect(stack()).toBe(expected)
      view.unmount()
    }
  },
)

const expired = { code: 401, msg: '登录已过期' }
markTold(expired)

test.each([
  [{ code: 50003, msg: '库存不足' }, '库存不足'],
  ['获取园区信息失败', '获取园区信息失败'],
  [expired, false],
  [new TypeError('offline'), false],
])('`inDialog` for %o says %s (false: shows no dialog)', (error, expected) => {
  // Not awaited, because the promise stays open until the dialog is answered. `inDialog` runs up
  // to `tellUser` at once, so the state can be read on the next line.
  void inDialog()(refusalText(error), error)
  expect(modal.state.isOpen && modal.state.look.content).toBe(expected)
  modal.answer('confirm')
})
