/*
 * Drives `usePosition` in a played Android shell whose location check is rejected, with a stub in
 * place of `mayLocate` that agrees each time and counts its calls.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { modal } from '@/common/modal'
import { settings } from '@/settings'
import { enterShell } from '../../../../../test/phoneShell'
import { usePosition } from './usePosition'

afterEach(() => vi.unstubAllGlobals())

test('a list asks for the position only if it shows distances, and tells once that the phone’s location is off', async () => {
  enterShell('android', { 'Geolocation.checkPermissions': () => Promise.reject({ message: 'switched off' }) })
  vi.spyOn(console, 'warn').mockReturnValue()
  const mayLocate = vi.fn(async () => true)
  const { locate } = usePosition(mayLocate)

  Object.assign(settings, { usesPosition: false })
  await locate()
  expect(mayLocate).not.toHaveBeenCalled()

  Object.assign(settings, { usesPosition: true })
  await locate()
  expect(modal.state).toMatchObject({ isOpen: true, look: { content: '系统定位已关闭' } })
  modal.answer('confirm')
  await locate()
  // Both calls made with `usesPosition` on reached `mayLocate`, so the second lookup was tried and
  // failed too, but it opened no second dialog.
  expect([mayLocate.mock.calls.length, modal.state.isOpen]).toEqual([2, false])
})
