import { $cache, storedValue } from '@/store/cache'
import { defaultTheme, type ThemeStyle } from '@/store'

const key = 'them_color_list'

/** The themes to choose from: the app's own and those that the user has made. Kept on this phone alone. */
export const savedThemes = (): ThemeStyle[] => storedValue<ThemeStyle[]>(key) ?? []
export const saveThemes = (themes: ThemeStyle[]) => $cache.put(key, themes)

/** Creates the list of themes if there is none yet. It begins with the app's own theme. */
export function startThemes() {
  if (!storedValue(key)) saveThemes([defaultTheme])
}

export const themeColors = [
  { key: 'bgColor', label: '主题背景颜色', placeholder: '请选择主题背景颜色' },
  { key: 'bgPannel', label: '背景颜色', placeholder: '请选择背景颜色' },
  { key: 'primary', label: '主题字体颜色', placeholder: '请选择主题字体颜色' },
  { key: 'fcm', label: '字体颜色', placeholder: '请选择字体颜色' },
] as const

export type ThemeColor = (typeof themeColors)[number]['key']

/** Returns a colour as "#RRGGBB". The font colour `fcm` is stored with an opacity (alpha), which is left out. */
export function colorName(color: string) {
  const channels = /^rgba?\((\d+),\s*(\d+),\s*(\d+)/i.exec(color)?.slice(1)
  const digits = channels?.map(channel => Number(channel).toString(16).padStart(2, '0')).join('')
  return digits ? `#${digits.toUpperCase()}` : color
}

/**
 * The properties of a theme that a picked colour changes. The font colour `fcm` is stored in four properties, each with
 * another opacity.
 */
export function pickedColors(
  key: ThemeColor,
  {
    rgba: { r, g, b },
    hex,
  }: {
    rgba: { r: number; g: number; b: number }
    hex: string
  },
): Partial<ThemeStyle> {
  if (key !== 'fcm') return { [key]: hex.toUpperCase() }
  const inStrength = (alpha: number) => `RGBA(${r},${g},${b},${alpha})`
  return { fcm: inStrength(0.8), fcs: inStrength(0.6), fct: inStrength(0.4), fci: inStrength(0.2) }
}
