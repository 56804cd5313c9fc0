/*
 * Checks when the button for putting off an update works, with an installation that stays pending
 * until the test rejects it.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { updateLook } from '@/common/modal'
import UpdateBox from './UpdateBox.vue'

/**
 * Set when the component calls the mocked installer, so call it after the click on `install`.
 */
let fail: (reason: string) => void
vi.mock('@/common/updates', () => ({
  loadAndInstallWgt: () => new Promise((_, reject) => (fail = reject)),
}))

test('an update can be put off before it is installed and after that has failed, but not meanwhile', async () => {
  const view = mount(UpdateBox, { props: { look: { ...updateLook, packageType: 'wgt' } } })
  const [later, install] = view.findAll('button')
  await install.trigger('click')
  await later.trigger('click')
  expect(view.emitted('answer')).toBeUndefined()
  fail('更新失败')
  // The button is enabled again some time after the rejection, hence the polling.
  await expect.poll(() => later.attributes('disabled')).toBeUndefined()
  await later.trigger('click')
  expect(view.emitted('answer')).toEqual([['cancel']])
})
