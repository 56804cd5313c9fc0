import { ref, shallowRef, watch } from 'vue'

export type SelectValue = string | number

interface SelectOption {
  value: SelectValue
  text?: string | null
  disable?: boolean
  channel_code?: string
}

export interface SelectSettings {
  localdata: readonly SelectOption[]
  value?: SelectValue | null
  /** Which option to choose if `value` is empty or disabled: 1 stands for the first. */
  defItem?: number
  /** How an option reads in the list. Names in braces, as in "{text}", stand for the option's fields. */
  format?: string
  /** True if several options can be chosen. The parent then gets their names, joined by ",". */
  multiple?: boolean
}

/** The text in the box and the options under it; `give` hands a value to the parent. */
export function useSelectInput(settings: SelectSettings, give: (value: SelectValue) => void) {
  const showSelector = ref(false)
  const current = ref('')
  const currentArr = ref<string[]>([])
  const shown = shallowRef<SelectOption[]>([])
  let tempData: SelectOption | undefined
  let typed = ''
  let isTyping = false

  function nameOf(option: SelectOption) {
    if (settings.format) {
      const fill = (text: string, [field, value]: [string, unknown]) => text.split(`{${field}}`).join(String(value))
      return Object.entries(option).reduce(fill, settings.format)
    }
    return option.text || (option.channel_code ? `未命名(${option.channel_code})` : '未命名')
  }

  function heldValue() {
    const { value, defItem = 0 } = settings
    const isSet = !!value || value === 0
    if (isSet && !shown.value.some(option => option.value === value && option.disable)) return value
    const standIn = shown.value[defItem - 1]?.value ?? ''
    if (standIn !== '') give(standIn)
    return standIn
  }

  function showValue() {
    if (isTyping) return
    const held = heldValue()
    const option = shown.value.find(({ value }) => value === held)
    current.value = currentArr.value.join() || (option ? nameOf(option) : held === typed ? typed : '')
  }

  function show(options: SelectOption[]) {
    shown.value = options
    if (options.length) showValue()
  }

  watch(() => [...settings.localdata], show, { immediate: true })
  watch(() => settings.value, showValue)

  function toggle() {
    showSelector.value = !showSelector.value
    isTyping = false
    const isListed = settings.localdata.some(({ value }) => value === tempData?.value)
    show([...settings.localdata, ...(tempData && !isListed ? [tempData] : [])])
  }

  function type(text: string) {
    current.value = text
    typed = text.trim()
    showSelector.value = isTyping = true
    const meant = settings.localdata.find(option => option.text === typed && !option.disable)
    // Look in the whole list, not in `shown`: deleting a typo must bring back the options that it has removed.
    const matches = settings.localdata.filter(option => (option.text ?? '').includes(typed))
    shown.value = matches.length ? matches : [(tempData = { value: typed, text: typed })]
    // Hand on the value with every typed character, so that the user need not tap an option.
    if (!settings.multiple) give(meant?.value ?? typed)
  }

  const isChosen = (option: SelectOption) => currentArr.value.includes(nameOf(option))

  function pick(option: SelectOption) {
    if (option.disable) return
    isTyping = false
    const name = nameOf(option)
    if (settings.multiple) {
      currentArr.value = isChosen(option) ? currentArr.value.filter(one => one !== name) : [...currentArr.value, name]
      current.value = currentArr.value.join()
      return give(current.value)
    }
    showSelector.value = false
    current.value = name
    give(option.value)
  }

  function clearBox() {
    isTyping = false
    current.value = ''
    currentArr.value = []
    shown.value = [...settings.localdata]
    give('')
  }

  return { showSelector, current, shown, nameOf, isChosen, toggle, type, pick, clearBox }
}
