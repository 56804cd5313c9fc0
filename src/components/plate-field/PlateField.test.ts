/*
 * Mounts the field with a model that is written back as a prop, then taps the on-screen keys and
 * checks the value and the keys on offer.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import PlateField from './PlateField.vue'

test('the plate keyboard offers the keys that can come next, and takes eight characters at most', async () => {
  const view = mount(PlateField, {
    props: { modelValue: '', 'onUpdate:modelValue': (plate: string | null) => view.setProps({ modelValue: plate }) },
    global: { stubs: { teleport: true } },
  })
  // Looks the buttons up anew for each press, because the offered keys change with the text.
  const keys = () => view.findAll('.keys button')
  const press = (key: string) =>
    keys()
      .find(button => button.text() === key)!
      .trigger('click')

  await view.find('.van-field').trigger('click')
  expect(keys().some(key => key.text() === '1')).toBe(false)
  // Nine keys for a limit of eight: the final 6 is dropped.
  for (const key of '沪AD123456') await press(key)
  expect(view.props('modelValue')).toBe('沪AD12345')
  await press('')
  expect(view.props('modelValue')).toBe('沪AD12345')
  // The ninth press meets a field that is already empty, which must stay so.
  for (let count = 0; count < 9; count++) await press('x')
  expect(view.props('modelValue')).toBe('')
  expect(keys()[0]!.text()).toBe('京')
})
