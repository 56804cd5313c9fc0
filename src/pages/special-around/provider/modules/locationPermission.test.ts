/*
 * Runs `mayLocate` against a played system permission, where 0 refuses and 1 grants, and answers
 * its dialog through the shared `modal`. Each test starts with a fresh store, since the progress
 * kept there decides whether the dialog opens again.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
import { modal, type ModalAction } from '@/common/modal'
import { setTestPermission } from '@/platform/played'
import { useRootStore } from '@/store'
import { mayLocate } from './locationPermission'

const progress = () => useRootStore().vuex_location_state

async function answerDialog(action: ModalAction) {
  // Not awaited yet: the promise settles only after the dialog has an answer, so awaiting it here
  // would hang.
  const check = mayLocate()
  await expect.poll(() => modal.state.isOpen).toBe(true)
  modal.answer(action)
  expect(await check).toBe(false)
}

beforeEach(() => {
  setActivePinia(createPinia())
  setTestPermission('ACCESS_FINE_LOCATION', 0)
})

test('the dialog for the location permission reopens after a visit to the settings, not after a refusal', async () => {
  await answerDialog('confirm')
  await answerDialog('cancel')
  expect(await mayLocate()).toBe(false)
  expect(modal.state.isOpen).toBe(false)

  // The refused call above leaves the state at 2 for 300 ms. Until it is back at 4, `mayLocate`
  // returns false without asking for the permission, so the grant below would go unnoticed.
  await expect.poll(() => progress()).toBe(4)
  setTestPermission('ACCESS_FINE_LOCATION', 1)
  expect(await mayLocate()).toBe(true)
})

test('the dialog for the location permission reopens if it was closed without an answer', async () => {
  // A dialog closed this way puts the former state back instead of 4, so the next call asks again.
  await answerDialog('')
  await answerDialog('cancel')
  expect(progress()).toBe(4)
})
