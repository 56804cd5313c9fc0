/*
 * Checks which entry `VardoPicker` holds as its list loads, reloads, shrinks or changes order.
 * Most tests use a small form that writes the picker's updates back into its own state, as a page
 * with `v-model` would, and replace the list by `arrive`. The cases separate three origins of a
 * choice, which survive a new list differently: the automatic one, the one the user has confirmed,
 * and the one that the form's record brings.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { defineComponent, h, nextTick, reactive } from 'vue'
import VardoPicker from './VardoPicker.vue'

/**
 * Two entries share the name 山岚, so their ids alone tell them apart.
 */
const [yungu, shanlan, twin] = [
  { id: '1', name: '云谷' },
  { id: '2', name: '山岚' },
  { id: '3', name: '山岚' },
]

/** A form with one `VardoPicker`, whose list of options is empty until the test calls `arrive`. */
function createForm({ label = '', id = '' as string | undefined, ...props }: Record<string, unknown>) {
  const form = reactive({ label, id, options: [] as object[], reports: 0 })
  const view = mount(
    defineComponent(
      () => () =>
        h(VardoPicker as never, {
          ...props,
          labelField: 'name',
          options: form.options,
          modelValue: form.label,
          optionId: form.id,
          'onUpdate:modelValue': (text: string) => {
            form.label = text
          },
          'onUpdate:optionId': (value: string) => {
            form.id = value
          },
          // Counts the reports, so that tests can notice a superfluous one.
          onCurrentOption: () => {
            form.reports++
          },
        }),
    ),
    { global: { stubs: { teleport: true } } },
  )
  const arrive = async (...options: object[]) => {
    form.options = options
    // Lets the new list reach the picker and its updates come back before the form is read.
    await nextTick()
    return [form.label, form.id]
  }
  return { form, view, arrive }
}

test('the entry at `defaultIndex` is chosen without a tap as soon as the list is long enough; with `waits`, none is chosen', async () => {
  expect(await createForm({}).arrive(yungu, shanlan)).toEqual(['云谷', '1'])
  // Index 2 needs three entries. With two, nothing is chosen, and no other entry fills in.
  const later = createForm({ defaultIndex: 2 })
  expect(await later.arrive(yungu, shanlan)).toEqual(['', ''])
  expect(await later.arrive(yungu, shanlan, twin)).toEqual(['山岚', '3'])
  expect(await createForm({ waits: true }).arrive(yungu)).toEqual(['', ''])
})

test('after a reload of the list, the chosen entry is reported again only if its content has changed', async () => {
  const { form, arrive } = createForm({})
  // The copies are new objects with equal content, so a comparison by identity would report the
  // entry a second time.
  await arrive({ ...yungu }, { ...shanlan })
  await arrive({ ...yungu }, { ...shanlan })
  expect(form.reports).toBe(1)
  await arrive({ ...yungu, phone: '0755' }, { ...shanlan })
  expect(form.reports).toBe(2)
})

test.each([
  ['stays chosen in its new place', [shanlan, yungu], ['云谷', '1']],
  ['is not replaced by another one if it is gone', [shanlan, twin], ['', '']],
])('the entry that the user has chosen %s when the list changes', async (_, changed, expected) => {
  // Index 1 makes 山岚 the automatic choice, and the user then picks 云谷 at index 0. The results can
  // thus tell a kept choice from the default.
  const { view, arrive } = createForm({ defaultIndex: 1 })
  await arrive(yungu, shanlan)
  await view.find('.van-field').trigger('click')
  await view.findAll('.van-picker-column__item')[0].trigger('click')
  await view.find('.van-picker__confirm').trigger('click')
  // An empty list clears the fields, but the user's pick is remembered: it returns with the next
  // list, where the default would give 山岚. In the last list of the second case, index 1 exists,
  // and still nothing is chosen in place of the missing entry.
  expect(await arrive()).toEqual(['', ''])
  expect(await arrive(yungu, shanlan)).toEqual(['云谷', '1'])
  expect(await arrive(...changed)).toEqual(expected)
})

test('after the form was emptied, a new list chooses the entry at `defaultIndex` again, not the former one', async () => {
  const { form, view, arrive } = createForm({})
  await arrive(yungu, shanlan)
  await view.find('.van-field').trigger('click')
  await view.findAll('.van-picker-column__item')[1].trigger('click')
  await view.find('.van-picker__confirm').trigger('click')
  expect(form.label).toBe('山岚')
  // The form clears both fields itself here. Unlike fields that an empty list has cleared, this
  // also ends the user's former choice of 山岚.
  Object.assign(form, { label: '', id: '' })
  expect(await arrive({ ...yungu }, { ...shanlan })).toEqual(['云谷', '1'])
})

test('the wheel opens at the entry that the record holds, wherever a later list has it', async () => {
  const { form, view, arrive } = createForm({ label: '山岚', waits: true })
  await arrive(yungu, shanlan)
  await arrive()
  // 山岚 has moved from index 1 to index 0. A wheel that kept the old index would confirm 云谷.
  await arrive(shanlan, yungu)
  await view.find('.van-field').trigger('click')
  await view.find('.van-picker__confirm').trigger('click')
  expect(form.label).toBe('山岚')
})

test('if a new list lacks the entry that was chosen automatically, the first entry of that list is chosen instead', async () => {
  const { arrive } = createForm({})
  await arrive(yungu)
  // The form holds 云谷 at this point, but nobody picked it, so it gives way, whereas a user's pick
  // that is gone leaves the field empty.
  expect(await arrive(shanlan, twin)).toEqual(['山岚', '2'])
})

// A label alone finds the first entry of that name, id '2', while an id decides between equal
// names. The number 3 matches the id '3' and is left a number in the form. A record that the list
// lacks is kept, not replaced by the default.
test.each([
  ['found by its label', { label: '山岚' }, ['山岚', '2']],
  ['found by its id, since names repeat', { label: '山岚', id: '3' }, ['山岚', '3']],
  ['shown by its id alone', { id: 3, waits: true }, ['山岚', 3]],
  ['kept though the list does not have it', { label: '墨溪', id: '9' }, ['墨溪', '9']],
])('if the list loads after the record, the entry that the record holds is %s', async (_, record, expected) => {
  expect(await createForm(record).arrive(yungu, shanlan, twin)).toEqual(expected)
})

test('if the form gets only an id after the list has loaded, the field shows the label of the entry with that id', async () => {
  const { form, arrive } = createForm({ waits: true })
  await arrive(yungu, shanlan)
  form.id = '2'
  // The id goes down as a prop and the label comes back by an event; the ticks leave time for
  // both.
  await nextTick()
  await nextTick()
  expect(form.label).toBe('山岚')
})

test('an entry that the page has chosen by its id alone stays when the list changes', async () => {
  const { form, arrive } = createForm({})
  await arrive(yungu, shanlan)
  form.id = '2'
  await nextTick()
  await nextTick()
  expect(await arrive({ ...yungu, phone: '0755' }, shanlan)).toEqual(['山岚', '2'])
  // `twin` has the same label and now stands first, so neither the label nor the default index
  // would lead to id '2'.
  expect(await arrive(twin, shanlan)).toEqual(['山岚', '2'])
})

test('confirming the chosen row again closes the wheel, but sends no second `currentOption`', async () => {
  const { form, view, arrive } = createForm({})
  await arrive(yungu, shanlan)
  await view.find('.van-field').trigger('click')
  await view.find('.van-picker__confirm').trigger('click')
  // The one report stems from the automatic choice when the list arrived.
  expect(form.reports).toBe(1)
  expect(view.find('.van-picker').exists()).toBe(false)
})

test('a wheel that the user has turned stays as it is while its list reloads', async () => {
  const list = () => [{ ...yungu }, { ...shanlan }]
  // Returns new objects at each call, so the reload below changes the identity of every entry but
  // not its content.
  const view = mount(VardoPicker, { props: { options: list(), labelField: 'name' } })
  await view.find('.van-field').trigger('click')
  // `findComponent` follows the component tree, so it finds the wheel even if it is rendered
  // outside the wrapper's element.
  const wheel = view.findComponent({ name: 'van-picker' })
  await wheel.findAll('.van-picker-column__item')[1].trigger('click')
  // The wheel is turned but not yet confirmed, so the turn exists in the open wheel alone. If the
  // reload reset it, the confirmation would give 云谷 again.
  await view.setProps({ options: list() })
  await wheel.find('.van-picker__confirm').trigger('click')
  expect(view.emitted('input')).toEqual([['云谷'], ['山岚']])
})

test('if `defaultIndex` changes, its entry replaces even the one that the user has picked', async () => {
  const view = mount(VardoPicker, { props: { options: [yungu, shanlan, twin], labelField: 'name' } })
  await view.find('.van-field').trigger('click')
  const wheel = view.findComponent({ name: 'van-picker' })
  await wheel.findAll('.van-picker-column__item')[1].trigger('click')
  await wheel.find('.van-picker__confirm').trigger('click')
  await view.setProps({ defaultIndex: 2 })
  // The three reports are the automatic choice, the user's pick and the new default. The last two
  // share a name, so the entries themselves are compared.
  expect(view.emitted('currentOption')).toEqual([[yungu], [shanlan], [twin]])
})

test('`input` is sent before `currentOption`', () => {
  const told: unknown[] = []
  const tell = (value: unknown) => told.push(value)
  // One function handles both events, so `told` records their order. A page that reads its model
  // in the `currentOption` handler relies on that order to find the new label there.
  mount(VardoPicker, { props: { options: [yungu], labelField: 'name', onInput: tell, onCurrentOption: tell } })
  expect(told).toEqual(['云谷', yungu])
})
