import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { h } from 'vue'
import type { AssetQuery } from '@/api/fixedAsset'
import { emitAppEvent } from '@/platform'
import { inPage } from '../../../test/inPage'
import AssetListPage from './AssetListPage.vue'
import { enterpriseRegister } from './register'

test('the list shows one page of what was searched for, also after an asset was saved', async () => {
  const asked: AssetQuery[] = []
  const findPageList = async (query: AssetQuery) => {
    asked.push(query)
    return { code: 200, msg: '', data: { data: [{ id: '1', name: '椅子' }], total: 120 } }
  }
  const register = { ...enterpriseRegister, api: { ...enterpriseRegister.api, findPageList } as never }
  const { view, tap } = await inPage(() => () => h(AssetListPage, { register }))
  const last = () => {
    const { keyword, location, pageNum } = asked.at(-1)!
    return [keyword, location, pageNum]
  }
  const isLit = () => view.find('.opener').classes('active')
  const type = (text: string, placeholder: string) => view.find(`[placeholder^="${placeholder}"]`).setValue(text)

  await tap('筛选')
  await type('库房', '请输入存放位置')
  expect(isLit()).toBe(false)
  await tap('确定')
  expect([last(), isLit()]).toEqual([['', '库房', 1], true])

  await tap('重置')
  await type('桌', '按编号')
  await tap('后一页')
  expect([last(), isLit()]).toEqual([['', '库房', 2], true])

  emitAppEvent('reloadAssetManageRecord', { isNew: false })
  await flushPromises()
  expect(last()).toEqual(['', '库房', 2])
  emitAppEvent('reloadAssetManageRecord', { isNew: true })
  await flushPromises()
  expect(last()).toEqual(['', '库房', 1])

  await view.find('[placeholder^="按编号"]').trigger('keypress', { keyCode: 13 })
  await tap('重置')
  expect([last(), isLit()]).toEqual([['桌', '', 1], true])
})
