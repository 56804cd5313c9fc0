import { getCurrentInstance, onMounted } from 'vue'

type TextBox = HTMLInputElement & { composing?: boolean }

interface Kept {
  /** Returns the field's value from before the key press or paste that is being handled. */
  text: () => string
  clean: (typed: string) => string
  limit?: () => number
}

/**
 * Cuts a text to the limit, but removes only characters that the user has just typed or pasted. A stored text that is
 * longer than the limit stays whole.
 */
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
 * Removes wrong characters from what the user types into a field or stepper of Vant, and cuts it to the limit, before
 * Vant reads it.
 */
export function useTypedText({ text, clean, limit = () => Infinity }: Kept) {
  /**
   * What the user has typed, and what the box has kept of it. If "12.5" is typed into a field for whole numbers, the
   * box drops the point at once. `typed` remembers it: otherwise the 5 would turn 12 into 125.
   */
  let former = { typed: '', taken: '' }

  function typedIn({ value, selectionEnd }: TextBox, added: string | null) {
    const isAppended = former.taken === text() && former.taken + added === value && selectionEnd === value.length
    return former.taken && isAppended ? former.typed + added : value
  }

  function take(event: Event) {
    const box = event.target as TextBox
    // Wait while an input method (such as pinyin) composes a word: one more input event brings the finished word.
    if (box.composing) return
    const typed = typedIn(box, (event as InputEvent).data)
    const behind = box.value.length - (box.selectionEnd ?? box.value.length)
    const caret = clean(typed.slice(0, typed.length - behind)).length
    const taken = cut(clean(typed), caret, limit(), text())
    // If the text was cut to the limit, forget what was cut off. Otherwise, it could come back into the field when the
    // user types the next character.
    former = { typed: taken.text === clean(typed) ? typed : taken.text, taken: taken.text }
    if (taken.text === box.value) return
    box.value = taken.text
    if (document.activeElement === box) box.setSelectionRange(taken.caret, taken.caret)
  }

  const component = getCurrentInstance()
  onMounted(() => {
    const element = component?.proxy?.$el as HTMLElement
    element.addEventListener('input', take, { capture: true })
    element.addEventListener('focusout', () => (former = { typed: '', taken: '' }))
  })
}
