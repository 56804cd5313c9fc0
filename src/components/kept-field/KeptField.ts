import { Field } from 'vant/es'
import { getCurrentInstance, onMounted, type SetupContext } from 'vue'
import { typedDecimal, typedWhole } from '@/common/typed'

type FieldProps = InstanceType<typeof Field>['$props'] & { preset?: string | number }
type TextBox = HTMLInputElement & { composing?: boolean }
const { setup, props: fieldProps } = Field as unknown as {
  setup: (props: FieldProps, context: SetupContext) => unknown
  props: object
}

const keep = (text: string) => text
/** Vant's number fields without its cleaning: their keyboards, and what they take. */
const numbers: Partial<Record<string, Pick<FieldProps, 'type' | 'inputmode'> & { clean: typeof keep }>> = {
  digit: { type: 'tel', inputmode: 'numeric', clean: typedWhole },
  number: { type: 'text', inputmode: 'decimal', clean: text => typedDecimal(text) },
}

/** Cuts what has just been put in before the caret, and leaves what stood around it, even if that is too long. */
function cut(text: string, caret: number, limit: number, before: string) {
  const [signs, former] = [[...text], [...before]]
  const head = [...text.slice(0, caret)]
  const changed = head.findIndex((sign, index) => sign !== former[index])
  const added = Math.max(changed < 0 ? 0 : head.length - changed, signs.length - former.length)
  const excess = Math.max(0, Math.min(signs.length - limit, added))
  const end = Math.max(head.length, excess)
  signs.splice(end - excess, excess)
  return { text: signs.join(''), caret: signs.slice(0, end - excess).join('').length }
}

/**
 * Templates get it as `<van-field>`. Vant cuts and formats whatever a field is given; this one does so only with
 * what is typed, so that a stored text goes back as it came unless somebody changes it. It cleans first and cuts then.
 *
 * A field with a `preset` is empty while somebody types over it, and has it again when it is left so.
 */
export const KeptField = {
  ...Field,
  props: { ...fieldProps, preset: [String, Number] },
  setup(given: FieldProps, context: SetupContext) {
    const field = getCurrentInstance()
    const text = () => String(given.modelValue ?? '')
    const number = () => numbers[given.type ?? '']
    const clean = (typed: string) => (given.formatter ?? keep)((number()?.clean ?? keep)(typed))

    /** Key by key, and what has come of it: a point that was cleaned away tells what the next digits are. */
    let former = { typed: '', taken: '' }

    function typedIn({ value, selectionEnd }: TextBox, added: string | null) {
      const isAppended = former.taken === text() && former.taken + added === value && selectionEnd === value.length
      return former.taken && isAppended ? former.typed + added : value
    }

    /** Before Vant reads it. */
    function take(event: Event) {
      const box = event.target as TextBox
      // What an input method has composed comes at its end.
      if (box.composing) return
      const typed = typedIn(box, (event as InputEvent).data)
      const limit = given.maxlength ? Number(given.maxlength) : Infinity
      const behind = box.value.length - (box.selectionEnd ?? box.value.length)
      const caret = clean(typed.slice(0, typed.length - behind)).length
      const taken = cut(clean(typed), caret, limit, text())
      // A full field has refused the rest for good.
      former = { typed: taken.text === clean(typed) ? typed : taken.text, taken: taken.text }
      if (taken.text === box.value) return
      box.value = taken.text
      if (document.activeElement === box) box.setSelectionRange(taken.caret, taken.caret)
    }

    const isPreset = () => given.preset !== undefined && text() === String(given.preset)
    onMounted(() => {
      const row = field?.proxy?.$el as HTMLElement
      row.addEventListener('input', take, { capture: true })
      // Vant shows the value again when the field is left.
      row.addEventListener('focusin', ({ target }) => isPreset() && ((target as TextBox).value = ''))
      row.addEventListener('focusout', () => {
        former = { typed: '', taken: '' }
        const left = text() || given.preset
        // The point was for a digit that never came.
        const whole = number() && typeof left === 'string' ? left.replace(/\.$/, '') : left
        if (whole !== undefined && whole !== text()) context.emit('update:modelValue', whole)
      })
    })

    // Vant shows it as text and reckons with its value.
    const limit = { toString: () => String(given.maxlength), valueOf: () => Infinity }
    const props = Object.create(given, {
      modelValue: { get: text },
      maxlength: { get: () => given.maxlength && limit },
      formatter: { value: undefined },
      type: { get: () => number()?.type ?? given.type },
      inputmode: { get: () => given.inputmode ?? number()?.inputmode },
    }) as FieldProps
    return setup(props, context)
  },
}
