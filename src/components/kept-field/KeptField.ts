import { Field } from 'vant/es'
import { getCurrentInstance, onMounted, type SetupContext } from 'vue'

type FieldProps = InstanceType<typeof Field>['$props']
const { setup } = Field as unknown as { setup: (props: FieldProps, context: SetupContext) => unknown }

/** Vant's number fields without its cleaning: only their keyboards. */
const keyboards: Partial<Record<string, Pick<FieldProps, 'type' | 'inputmode'>>> = {
  digit: { type: 'tel', inputmode: 'numeric' },
  number: { type: 'text', inputmode: 'decimal' },
}

/**
 * Templates get it as `<van-field>`. Vant cuts and formats whatever a field is given; this one does so only with
 * what is typed, so that a stored text goes back as it came unless somebody changes it.
 */
export const KeptField = {
  ...Field,
  setup(given: FieldProps, context: SetupContext) {
    const field = getCurrentInstance()
    let isTyping = false
    onMounted(() => {
      const row = field?.proxy?.$el as HTMLElement
      row.addEventListener('input', () => (isTyping = true), { capture: true })
      // What an input method has composed is taken at its end, by an event that does not bubble.
      for (const end of ['input', 'compositionend', 'change']) row.addEventListener(end, () => (isTyping = false))
    })

    const text = () => String(given.modelValue ?? '')
    /** Vant shows it as text and reckons with its value: a stored text that is too long may stay so, but not grow. */
    const limit = {
      toString: () => String(given.maxlength),
      valueOf: () => Math.max(Number(given.maxlength), [...text()].length),
    }
    const keyboard = () => keyboards[given.type ?? '']
    const props = Object.create(given, {
      modelValue: { get: text },
      maxlength: { get: () => given.maxlength && limit },
      formatter: { get: () => (isTyping ? given.formatter : undefined) },
      type: { get: () => (isTyping ? given.type : (keyboard()?.type ?? given.type)) },
      inputmode: { get: () => given.inputmode ?? keyboard()?.inputmode },
    }) as FieldProps
    return setup(props, context)
  },
}
