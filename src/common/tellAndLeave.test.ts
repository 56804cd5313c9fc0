/*
 * Checks that `tellAndLeave` holds back its dialog while another page covers the page it was
 * called for. The test covers the page, asks to turn the user away, uncovers the page and only
 * then expects the dialog.
 */
import { expect, test } from 'vitest'
import { goBack, topPage, usePage } from '@/platform'
import { inPage } from '../../test/inPage'
import { openPage } from '../../test/madeUpPages'
import { modal } from './modal'
import { tellAndLeave } from './tellAndLeave'

test('the message that the user may not see a page waits until no other page covers this page', async () => {
  let turnAway!: () => Promise<unknown>
  const { view } = await inPage(() => {
    const page = usePage()
    turnAway = () => tellAndLeave(page)
  })
  await openPage('/home', { animation: 'none' })
  const isLeft = turnAway()
  // Lets promise callbacks that are already due run, so a dialog opened too early would show.
  await Promise.resolve()
  expect(modal.state.isOpen).toBe(false)
  await goBack()
  await expect.poll(() => modal.state.isOpen).toBe(true)
  modal.answer('confirm')
  await isLeft
  expect(topPage.value?.route.path).toBe('/home')
  view.unmount()
})
