import { getCurrentInstance, onMounted } from 'vue'

type TextBox = HTMLInputElement & { composing?: boolean }

interface Kept {
  /** What the box holds so far. */
  text: () => string
  clean: (typed: string) => string
  limit?: () => number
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

/** Cleans and cuts what is typed into the box of a component of Vant, before that reads it. */
export function useTypedText({ text, clean, limit = () => Infinity }: Kept) {
  /** Key by key, and what has come of it: a point that was cleaned away tells what the next digits are. */
  let former = { typed: '', taken: '' }

  function typedIn({ value, selectionEnd }: TextBox, added: string | null) {
    const isAppended = former.taken === text() && former.taken + added === value && selectionEnd === value.length
    return former.taken && isAppended ? former.typed + added : value
  }

  function take(event: Event) {
    const box = event.target as TextBox
    // What an input method has composed comes at its end.
    if (box.composing) return
    const typed = typedIn(box, (event as InputEvent).data)
    const behind = box.value.length - (box.selectionEnd ?? box.value.length)
    const caret = clean(typed.slice(0, typed.length - behind)).length
    const taken = cut(clean(typed), caret, limit(), text())
    // A full field has refused the rest for good.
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
