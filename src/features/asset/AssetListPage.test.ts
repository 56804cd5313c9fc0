/*
 * Opens the asset list with a fake `findPageList` that records its queries, then searches, turns
 * pages and reports saved assets through an app event. What the list asks for shows which search
 * and page it holds, as opposed to what is merely typed into its boxes.
 */
import { enableAutoUnmount, flushPromises } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { h } from 'vue'
import type { AssetQuery } from '@/api/fixedAsset'
import { emitAppEvent } from '@/platform'
import * as ui from '@/platform/toast'
import { noteStep } from '@/util/lastStep'
import { isInBackground } from '@/util/request'
import { inPage } from '../../../test/inPage'
import AssetListPage from './AssetListPage.vue'
import { enterpriseRegister } from './register'

enableAutoUnmount(afterEach)

/**
 * The total of 120 is far more than the one row, so there is a next page to turn to.
 */
const chairs = { code: 200, msg: '', data: { data: [{ id: '1', name: '椅子' }], total: 120 } }
const openList = (findPageList: (query: AssetQuery) => Promise<unknown>) => {
  const register = { ...enterpriseRegister, api: { ...enterpriseRegister.api, findPageList } as never }
  return inPage(() => () => h(AssetListPage, { register }))
}
/** Does what a form does when it has saved an asset. */
const save = (isNew: boolean) => {
  noteStep()
  emitAppEvent('reloadAssetManageRecord', { isNew })
  return flushPromises()
}

test('the list shows one page of what was searched for, also after an asset was saved', async () => {
  const asked: AssetQuery[] = []
  const { view, tap } = await openList(async query => {
    asked.push(query)
    return chairs
  })
  const last = () => {
    const { keyword, location, pageNum } = asked.at(-1)!
    return [keyword, location, pageNum]
  }
  const isLit = () => view.find('.opener').classes('active')
  const type = (text: string, placeholder: string) => view.find(`[placeholder^="${placeholder}"]`).setValue(text)

  await tap('筛选')
  await type('库房', '请输入存放位置')
  // A typed location neither lights the button nor counts as a filter until it is confirmed.
  expect(isLit()).toBe(false)
  await tap('确定')
  expect([last(), isLit()]).toEqual([['', '库房', 1], true])

  // Resetting the boxes and typing a keyword do not change the search in force: the next page is
  // still asked for with "库房" and no keyword.
  await tap('重置')
  await type('桌', '按编号')
  await tap('后一页')
  expect([last(), isLit()]).toEqual([['', '库房', 2], true])

  // An edited asset reloads the current page, 2; a new one leads back to page 1.
  await save(false)
  expect(last()).toEqual(['', '库房', 2])
  await save(true)
  expect(last()).toEqual(['', '库房', 1])

  // Enter applies the boxes as they are now, with the new keyword and the emptied location. The
  // reset after it leaves that search in force, so the button stays lit.
  await view.find('[placeholder^="按编号"]').trigger('keypress', { keyCode: 13 })
  await tap('重置')
  expect([last(), isLit()]).toEqual([['桌', '', 1], true])
})

test('if the list does not load again after an asset was saved, it says nothing and tries again later', async () => {
  const asked: [page: number, isQuiet: boolean][] = []
  const { view, tap } = await openList(async ({ pageNum }) => {
    asked.push([pageNum, isInBackground()])
    // The third request is the reload after saving. It asks for page 1 and fails, so the list
    // stays on page 2, and the later retry asks for page 2, again in the background.
    if (asked.length === 3) throw { status: 500 }
    return chairs
  })
  await expect.poll(() => view.text()).toContain('后一页')
  await tap('后一页')
  vi.useFakeTimers()
  const toast = vi.spyOn(ui, 'toast')
  await save(true)
  await vi.advanceTimersByTimeAsync(5000)
  expect(asked.slice(1)).toEqual([
    [2, false],
    [1, true],
    [2, true],
  ])
  expect(toast).not.toHaveBeenCalled()
  expect(view.text()).toContain('椅子')
  vi.useRealTimers()
})
