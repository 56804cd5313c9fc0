import { createPinia, setActivePinia } from 'pinia'
import { nextTick } from 'vue'
import { beforeEach, expect, test } from 'vitest'
import { themeProperties, useThemeStore } from './theme'
import { contrast, defaultTheme, mix, standOut, textOn, tintWords } from './themeValues'

beforeEach(() => setActivePinia(createPinia()))

const property = (name: string) => document.documentElement.style.getPropertyValue(name)

test('a theme changes what it names, at once and after a restart, and gains values added since', async () => {
  localStorage.setItem('kestrine:VARDO_CURRENT_THEME', '{"themeName":"old","bgColor":"#EEEEEE"}')
  useThemeStore().toggleTheme({ themeName: '海蓝', primary: '#1F4E8C' })
  await nextTick()
  setActivePinia(createPinia())
  const theme = useThemeStore()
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

test.each(['#CDA777', '#FFEE58', '#fff', '#1F4E8C', '#000000', '#E53935'])('texts on and in %s can be read', color => {
  expect(contrast(textOn(color), color)).toBeGreaterThan(3.5)
  for (const card of ['#FFFFFF', '#1F2329']) {
    expect(contrast(standOut(color, [card]), card)).toBeGreaterThan(4.5)
    expect(contrast(tintWords(color, card), mix(color, card, 0.2))).toBeGreaterThan(4.5)
  }
})

test('links can be read on the page and on its cards, also where only the ground was coloured', () => {
  const worst = (bgColor: string, bgPannel: string) => {
    const link = themeProperties({ ...defaultTheme, bgColor, bgPannel })['--accent-text']!
    return Math.min(contrast(link, bgColor), contrast(link, bgPannel))
  }
  expect(worst('#9CC5E8', '#FFFFFF')).toBeGreaterThan(4.5)
  expect(worst('#1C1C1E', '#2C2C2E')).toBeGreaterThan(4.5)
  // No tone does for both; none of the two may lose it.
  expect(worst('#14532D', '#FFFFFF')).toBeGreaterThan(2.9)
})
