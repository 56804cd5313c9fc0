import { Field } from 'vant/es'
import { getCurrentInstance, onMounted, type SetupContext } from 'vue'
import { typedDecimal, typedWhole } from '@/common/typed'
import { leadIn } from './leadIn'
import { useTypedText } from './useTypedText'

type FieldProps = InstanceType<typeof Field>['$props'] & {
  preset?: string | number
  modelModifiers?: { trim?: boolean }
}
const { setup, props: fieldProps } = Field as unknown as {
  setup: (props: FieldProps, context: SetupContext) => unknown
  props: object
}

const keep = (text: string) => text
/**
 * For the types `digit` and `number`: which keyboard the phone shows, and how wrong characters are removed from the
 * text.
 */
const numbers: Partial<Record<string, Pick<FieldProps, 'type' | 'inputmode'> & { clean: typeof keep }>> = {
  digit: { type: 'tel', inputmode: 'numeric', clean: typedWhole },
  number: { type: 'text', inputmode: 'decimal', clean: text => typedDecimal(text) },
}

/**
 * The app's own `<van-field>`. It formats and cuts only what the user types: a stored text that nobody edits is saved
 * as it was. A `preset` is a default value. It vanishes when the user taps into the field, and comes back if the field
 * is left empty.
 */
export const KeptField = {
  ...Field,
  props: { ...fieldProps, preset: [String, Number], modelModifiers: Object },
  setup(given: FieldProps, context: SetupContext) {
    const field = getCurrentInstance()
    const text = () => String(given.modelValue ?? '')
    const number = () => numbers[given.type ?? '']
    const clean = (typed: string) => (given.formatter ?? keep)((number()?.clean ?? keep)(typed))

    useTypedText({ text, clean, limit: () => (given.maxlength ? Number(given.maxlength) : Infinity) })

    /**
     * `v-model.trim` removes blanks at both ends of the value. The box still shows them until the user leaves it, since
     * another word may follow.
     */
    function withBlanks(value: string) {
      const typed = (field?.proxy?.$el as HTMLElement).querySelector<HTMLInputElement>(':focus')?.value
      return typed?.trim() === value ? typed : value
    }

    const isPreset = () => given.preset !== undefined && text() === String(given.preset)
    onMounted(() => {
      const row = field?.proxy?.$el as HTMLElement
      row.addEventListener('click', leadIn)
      // Empty the box, so that typing replaces the preset. Vant shows the value again when the user leaves the field.
      row.addEventListener('focusin', ({ target }) => isPreset() && ((target as HTMLInputElement).value = ''))
      row.addEventListener('focusout', () => {
        const left = text() || given.preset
        // Remove a point that no digits follow: the user may have typed "12." and stopped there.
        const whole = number() && typeof left === 'string' ? left.replace(/\.$/, '') : left
        if (whole !== undefined && whole !== text()) context.emit('update:modelValue', whole)
      })
    })

    // As a text, this is the limit in Vant's counter ("5/200"). As a number it is infinite, so that Vant never cuts the
    // value: `useTypedText` does that.
    const limit = { toString: () => String(given.maxlength), valueOf: () => Infinity }
    const props = Object.create(given, {
      modelValue: { get: text },
      maxlength: { get: () => given.maxlength && limit },
      formatter: { value: given.modelModifiers?.trim && withBlanks },
      type: { get: () => number()?.type ?? given.type },
      inputmode: { get: () => given.inputmode ?? number()?.inputmode },
    }) as FieldProps
    return setup(props, context)
  },
}
