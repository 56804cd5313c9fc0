/*
 * Checks how the two ways of asking for a permission treat each answer of the system.
 * `requestPermissions` caches whether the last answer was something other than 0, and this decides
 * whether the explanation appears next time; `askPermission` neither explains nor remembers. The
 * steps of the first test therefore build on one another, and their order matters.
 */
import { expect, test, vi } from 'vitest'
import { openAppSettings, playPlatform, setTestPermission } from '@/platform'
import { modal } from './modal'
import { explanation } from './nativeTips'
import { askPermission, requestPermissions } from './permissions'

vi.mock('@/platform', async original => ({ ...(await original<object>()), openAppSettings: vi.fn() }))

/**
 * Asks for the camera, and lets the system answer 1 (granted), 0 (refused this time) or -1 (refused for good). Returns
 * the result, and whether the explanation was shown while the system asked.
 */
async function ask(answer: 1 | 0 | -1, isShow?: boolean) {
  setTestPermission('CAMERA', answer)
  const result = requestPermissions({ permissionID: 'CAMERA', isShow })
  // Must be read before the await: `requestPermissions` sets the flag synchronously and clears it
  // once the system has answered.
  const wasExplained = explanation.isShow
  const answered = await result
  expect(explanation.isShow).toBe(false)
  return [answered, wasExplained]
}

test('on Android only, a permission is explained until the user grants it or refuses it for good', async () => {
  playPlatform('android')
  expect(await ask(0)).toEqual([0, true])
  expect(await ask(1)).toEqual([1, true])
  expect(await ask(1)).toEqual([1, false])
  // The grant before this stored true, so nothing is explained here. This 0 stores false, so the
  // next request explains again.
  expect(await ask(0)).toEqual([0, false])
  expect(await ask(-1)).toEqual([-1, true])
  expect(modal.state.isOpen).toBe(false)

  expect(await ask(-1, true)).toEqual([-1, false])
  expect(modal.state.look).toMatchObject({ content: '操作权限已被拒绝，请手动前往设置', confirmText: '立即设置' })
  modal.answer('confirm')
  // `requestPermissions` does not wait for its dialog, so the settings open some time after the
  // answer.
  await expect.poll(() => openAppSettings).toHaveBeenCalledOnce()

  playPlatform('ios')
  expect(await ask(-1, true)).toEqual([1, false])
})

test('`askPermission` offers to open the settings after any refusal', async () => {
  playPlatform('android')
  setTestPermission('CALL_PHONE', 0)
  expect(await askPermission('CALL_PHONE')).toBe(false)
  expect(modal.state).toMatchObject({ isOpen: true, look: { title: '授权提示', confirmText: '去授权' } })
  modal.answer('cancel')
  setTestPermission('CALL_PHONE', 1)
  expect(await askPermission('CALL_PHONE')).toBe(true)
  expect(modal.state.isOpen).toBe(false)
})
