/*
 * Checks whose names an asset form offers once it has loaded an asset of another enterprise. The
 * played API builds each name from the enterprise id it is asked for, so the name reveals which
 * owner the editor used.
 */
import { expect, test } from 'vitest'
import { useUserStore } from '@/store'
import { inPage } from '../../../test/inPage'
import { enterpriseRegister, talentRegister } from './register'
import { useAssetEditor } from './useAssetEditor'

test.each([
  ['of that enterprise', enterpriseRegister, '山岚的组织'],
  ['of the current one, in the register of talent housing', talentRegister, '云谷的组织'],
])('the form of an asset that belongs to another enterprise offers the names %s', async (_, register, expected) => {
  const answer = async (data: unknown) => ({ code: 200, msg: '', data }) as never
  const api = {
    findById: () => answer({ enterpriseId: '山岚', status: 0 }),
    findDepartmentList: ({ enterpriseId = '' }) => answer([`${enterpriseId}的组织`]),
  }
  let editor!: ReturnType<typeof useAssetEditor>
  await inPage(() => {
    useUserStore().currentEnterpriseId = '云谷'
    editor = useAssetEditor({ ...register, api: api as never }, ['fromDepartmentName'], () => Promise.resolve())
    void editor.inTurn(() => editor.loadAsset('1'))
  })
  // Polling is needed because the scoped register first loads the names of 云谷, and loads them
  // again when the asset changes the owner to 山岚.
  await expect.poll(() => editor.names.fromDepartmentName?.value).toEqual([expected])
})
