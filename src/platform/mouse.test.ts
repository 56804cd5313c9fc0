import { expect, test, vi } from 'vitest'
import { playFinger } from './mouse'

test('a drag taps nothing; a trembling hand and the enter key do', () => {
  playFinger()
  const button = document.body.appendChild(document.createElement('button'))
  const tapped = vi.fn()
  button.addEventListener('click', tapped)
  const click = (clientX: number, detail = 1) => {
    button.dispatchEvent(new MouseEvent('mousedown', { bubbles: true, clientX: 100 }))
    button.dispatchEvent(new MouseEvent('click', { bubbles: true, clientX, detail }))
  }
  click(160)
  expect(tapped).not.toHaveBeenCalled()
  click(104)
  click(0, 0)
  expect(tapped).toHaveBeenCalledTimes(2)
})
