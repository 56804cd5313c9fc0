let dropOpenInput: (() => void) | undefined

interface InputOptions {
  accept?: string
  multiple?: boolean
  camera?: boolean
}

/** Opens the chooser of browser or web view; nothing chosen is an empty list. */
export function chooseByInput({ accept = '', multiple = false, camera = false }: InputOptions): Promise<File[]> {
  // Older browsers do not report a chooser closed without a choice: its promise settles here, when the next one opens.
  dropOpenInput?.()
  return new Promise(resolve => {
    const input = Object.assign(document.createElement('input'), { type: 'file', accept, multiple, hidden: true })
    if (camera) input.setAttribute('capture', 'environment')
    const settle = () => {
      dropOpenInput = undefined
      input.remove()
      resolve([...(input.files ?? [])])
    }
    dropOpenInput = settle
    input.addEventListener('change', settle)
    input.addEventListener('cancel', settle)
    document.body.append(input)
    input.click()
  })
}
