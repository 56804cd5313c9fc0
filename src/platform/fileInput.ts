let dropOpenInput: (() => void) | undefined

interface InputOptions {
  accept?: string
  multiple?: boolean
  camera?: boolean
}

/** Opens the file chooser of the browser or web view. Returns an empty list if the user chooses nothing. */
export function chooseByInput({ accept = '', multiple = false, camera = false }: InputOptions): Promise<File[]> {
  // Settle the promise of the previous chooser first: if the user closed that chooser without a choice, older browsers
  // have not reported it.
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
