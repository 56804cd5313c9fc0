/*
 * Checks the theme store and the colour functions behind it. The first test goes through the
 * storage and the root element's style; the others measure the contrast of computed colours or
 * compare them with the default theme's. Where a theme may combine colours freely, the tests
 * demand a lowest contrast, not a fixed colour.
 */
import { createPinia, setActivePinia } from 'pinia'
import { nextTick } from 'vue'
import { beforeEach, expect, test } from 'vitest'
import { themeProperties, useThemeStore } from './theme'
import { contrast, defaultTheme, mix, standOut, textOn, tintWords } from './themeValues'

beforeEach(() => setActivePinia(createPinia()))

const property = (name: string) => document.documentElement.style.getPropertyValue(name)

test('a theme replaces only the values that it contains, and survives a restart', async () => {
  localStorage.setItem('kestrine:VARDO_CURRENT_THEME', '{"themeName":"old","bgColor":"#EEEEEE"}')
  useThemeStore().toggleTheme({ themeName: '海蓝', primary: '#1F4E8C' })
  await nextTick()
  // A new Pinia makes `useThemeStore` build its state again from the storage, as after a restart.
  setActivePinia(createPinia())
  const theme = useThemeStore()
  // `toggleTheme` was given no `bgColor`, so #EEEEEE comes from the theme stored before; `fcm` is
  // in neither and comes from the default theme.
  expect(theme).toMatchObject({
    themeName: '海蓝',
    sPrimaryColor: '#1F4E8C',
    sBgColor: { backgroundColor: '#EEEEEE' },
    sfcm: { color: 'rgba(0,0,0,0.8)' },
  })
  expect(['--primary', '--on-primary', '--bg', '--fs-df'].map(property)).toEqual([
    '#1F4E8C',
    '#FFFFFF',
    '#EEEEEE',
    'calc(var(--rpx) * 28)',
  ])
  expect(theme.originalTheme.primary).toBe('#CDA777')
})

test.each(['#CDA777', '#FFEE58', '#fff', '#1F4E8C', '#000000', '#E53935'])('a theme in %s has readable text', color => {
  expect(contrast(textOn(color), color)).toBeGreaterThan(3.5)
  for (const card of ['#FFFFFF', '#1F2329']) {
    expect(contrast(standOut(color, [card]), card)).toBeGreaterThan(4.5)
    expect(contrast(tintWords(color, card), mix(color, card, 0.2))).toBeGreaterThan(4.5)
  }
})

/**
 * Contrast of letters that may be translucent: the opacity at the end of the string is first
 * blended into the ground. `RGBA(51,51,51,0.6)` counts as 60 % letters and 40 % ground; `#333333`
 * names no opacity and counts in full.
 */
const seenContrast = (letters: string, ground: string) =>
  contrast(mix(letters, ground, Number(/([\d.]+)\)$/.exec(letters)?.[1] ?? 1)), ground)
/**
 * Takes six hex digits: #FAF7F0 gives 250, 247 and 240.
 */
const lettersOf = (color: string) => {
  const [red, green, blue] = [1, 3, 5].map(at => Number.parseInt(color.slice(at, at + 2), 16))
  const inStrength = (alpha: number) => `RGBA(${red},${green},${blue},${alpha})`
  return { fcm: inStrength(0.8), fcs: inStrength(0.6), fct: inStrength(0.4), fci: inStrength(0.2) }
}

test.each([
  ['the usual text colours on dark page and cards', { bgColor: '#333333', bgPannel: '#333333' }],
  ['one colour for all', { primary: '#333333', bgColor: '#333333', bgPannel: '#333333', ...lettersOf('#333333') }],
  ['one pale colour for all', { primary: '#FAF7F0', bgColor: '#FAF7F0', bgPannel: '#FAF7F0', ...lettersOf('#FAF7F0') }],
  ['white text on dark cards and a light page', { bgPannel: '#1F2329', ...lettersOf('#FFFFFF') }],
  ['a dark page behind white cards', { bgColor: '#1F2329' }],
  ['page and cards of a middle grey', { bgColor: '#808080', bgPannel: '#808080' }],
])('texts can be read on page and card: %s', (_, colors) => {
  const theme = { ...defaultTheme, ...colors }
  const drawn = themeProperties(theme)
  // The lower contrast of the first two strengths; the fainter ones are not measured.
  const weakest = (name: string, ground: string) =>
    Math.min(...[name, `${name}-2`].map(key => seenContrast(drawn[key as '--text']!, ground)))
  expect(weakest('--text', theme.bgPannel)).toBeGreaterThan(4.5)
  expect(weakest('--page-text', theme.bgColor)).toBeGreaterThan(4.5)
  // `--glow` is a colour here only because each case changes the page or the cards; with the
  // default ones and the default `primary` it is empty.
  expect(weakest('--text', drawn['--glow']!)).toBeGreaterThan(3)
})

test('the default theme keeps its own colours; other themes tint the cards with their main colour', () => {
  expect(themeProperties(defaultTheme)).toMatchObject({
    '--text': defaultTheme.fcm,
    '--text-2': defaultTheme.fcs,
    '--text-3': 'rgb(0 0 0 / 54%)',
    '--text-4': defaultTheme.fci,
    '--page-text': defaultTheme.fcm,
    '--page-text-2': defaultTheme.fcs,
    ...Object.fromEntries(
      ['accent-text', 'mark', 'ink', 'soft', 'warm', 'glow', 'page-top'].map(key => [`--${key}`, '']),
    ),
  })
  // One changed colour would be enough to turn the mixing on. The cards stay white, so the share
  // is 0.35, not the 0.2 of dark cards.
  const { '--glow': glow } = themeProperties({ ...defaultTheme, bgColor: '#BFE8D4', primary: '#D16D8E' })
  expect(glow).toBe(mix('#D16D8E', '#FFFFFF', 0.35))
})

test('links stay readable if a theme changes the colours of page and cards', () => {
  // The link colour has to serve two grounds, so its lower contrast counts.
  const worst = (bgColor: string, bgPannel: string) => {
    const link = themeProperties({ ...defaultTheme, bgColor, bgPannel })['--accent-text']!
    return Math.min(contrast(link, bgColor), contrast(link, bgPannel))
  }
  expect(worst('#9CC5E8', '#FFFFFF')).toBeGreaterThan(4.5)
  expect(worst('#1C1C1E', '#2C2C2E')).toBeGreaterThan(4.5)
  // No colour can be read well both on white cards and on the dark page around them. Links must at least be visible on
  // both.
  expect(worst('#14532D', '#FFFFFF')).toBeGreaterThan(2.9)
})
