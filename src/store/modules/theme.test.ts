import { createPinia, setActivePinia } from 'pinia'
import { nextTick } from 'vue'
import { beforeEach, expect, test } from 'vitest'
import { useThemeStore } from './theme'
import { contrast, standOut, textOn } from './themeValues'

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
  for (const card of ['#FFFFFF', '#1F2329']) expect(contrast(standOut(color, card), card)).toBeGreaterThan(4.5)
})
