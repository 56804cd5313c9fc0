/*
 * Checks that a stepper reaches the same number whether a text is pasted or typed key by key.
 */
import { enableAutoUnmount, mount } from '@vue/test-utils'
import { Stepper } from 'vant/es'
import { afterEach, expect, test } from 'vitest'
import { nextTick } from 'vue'
import { KeptStepper } from './KeptStepper'

enableAutoUnmount(afterEach)

// The text goes after the 1 already in the box: "2.50" makes 12.50, and a whole-number stepper
// keeps 12. "250" makes 1250, which `max` lowers to 10.
test.each([
  [{ integer: true }, '.5', 1],
  [{ integer: true }, '2.50', 12],
  [{ integer: true, max: 10 }, '250', 10],
  [{ integer: true }, ',250.5', 1250],
  [{}, '。5', 1.5],
])('in a stepper with %o, typing or pasting "%s" after a 1 results in %d', async (props, typed, taken) => {
  // The first round enters the text in one event, the second one character at a time.
  for (const parts of [[typed], [...typed]]) {
    const box = mount(KeptStepper as unknown as typeof Stepper, {
      props: { ...props, modelValue: 1 },
      attachTo: document.body,
    })
    const { element } = box.get('input')
    const held = async () => {
      await nextTick()
      const value = box.emitted<[number]>('update:modelValue')?.at(-1)?.[0] ?? 1
      // Hands the value back after each event, so the next key meets the box as the parent has
      // updated it.
      await box.setProps({ modelValue: value })
      return value
    }
    element.focus()
    for (const data of parts) {
      element.value += data
      element.dispatchEvent(new InputEvent('input', { data, bubbles: true }))
      await held()
    }
    element.blur()
    expect([await held(), element.value]).toEqual([taken, String(taken)])
  }
})
