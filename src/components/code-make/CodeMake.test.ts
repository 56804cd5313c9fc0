/*
 * Tests the QR code twice: which text the component shows while its property changes, and whether
 * a decoder can read what `drawQr` draws.
 */
import { mount } from '@vue/test-utils'
import decodeQR from 'qr/decode.js'
import { expect, test, vi } from 'vitest'
import CodeMake from './CodeMake.vue'
import { drawQr } from './drawQr'

test('the QR code shows only the newest text, and stays if the text is emptied', async () => {
  const code = mount(CodeMake, { props: { qrcodeContent: 'first' } })
  const shown = () => code.find('img').attributes('src')
  const second = drawQr('second')
  // The text changes before the first code is awaited; the events checked at the end prove that no
  // code for 'first' was ever reported.
  await code.setProps({ qrcodeContent: 'second' })
  await vi.dynamicImportSettled()
  expect(shown()).toBe(second)
  await code.setProps({ qrcodeContent: '' })
  expect(shown()).toBe(second)
  await code.setProps({ qrcodeContent: 'second' })
  await vi.dynamicImportSettled()
  expect(shown()).toBe(second)
  expect(code.emitted('onCodeMakeListener')).toEqual([[second], [second]])
})

test('scanners read the drawn code', () => {
  const text = '333-林可-1900000000000000001'
  const svg = decodeURIComponent(drawQr(text))
  const scale = 4
  const side = Number(/viewBox="0 0 (\d+)/.exec(svg)![1]) * scale
  const data = new Uint8Array(side ** 2 * 4).fill(255)
  // Paints each horizontal run of dark modules into the white RGBA pixels. At scale 4, a run with
  // x = 2 and length 3 covers the pixels 8 to 19 in four rows.
  for (const [x, y, length] of [...svg.matchAll(/M(\d+) (\d+)h(\d+)v1/g)].map(run => run.slice(1).map(Number))) {
    for (let row = y * scale; row < (y + 1) * scale; row++) {
      data.fill(0, (row * side + x * scale) * 4, (row * side + (x + length) * scale) * 4)
    }
  }
  expect(decodeQR({ width: side, height: side, data })).toBe(text)
})
