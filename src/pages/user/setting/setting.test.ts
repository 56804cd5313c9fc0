/*
 * Checks the texts for cache sizes and the conversion of picked theme colours, both plain
 * functions that need no page.
 */
import { expect, test } from 'vitest'
import { colorName, pickedColors } from './modules/savedThemes'
import { sizeText } from './modules/sizeText'

// The last case shows the cap on units: 2 ** 42 would be unit 4, but GB is 3, so it reads 2 ** 42
// / 2 ** 30 = 4096.
test.each([
  [0, '0B'],
  [1023.9, '1023B'],
  [1024, '1.00KB'],
  [1536, '1.50KB'],
  [1048576, '1.00MB'],
  [1073741824, '1.00GB'],
  [2 ** 42, '4096.00GB'],
])('a cache of %d bytes reads %s', (bytes, text) => expect(sizeText(bytes)).toBe(text))

test('a picked font colour is stored with four opacities, any other colour only as "#RRGGBB"', () => {
  // The two notations differ on purpose: 86 is 56 in hex, not 5a, so each result shows which of
  // them it came from.
  const color = { rgba: { r: 18, g: 52, b: 86 }, hex: '#12345a' }
  expect(pickedColors('fcm', color)).toEqual({
    fcm: 'RGBA(18,52,86,0.8)',
    fcs: 'RGBA(18,52,86,0.6)',
    fct: 'RGBA(18,52,86,0.4)',
    fci: 'RGBA(18,52,86,0.2)',
  })
  expect(pickedColors('primary', color)).toEqual({ primary: '#12345A' })
  expect(['RGBA(18,52,86,0.8)', '#12345A'].map(colorName)).toEqual(['#123456', '#12345A'])
})
