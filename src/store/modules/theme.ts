import { defineStore } from 'pinia'
import { computed, watch, type ComputedRef, type CSSProperties } from 'vue'
import { VARDO_CURRENT_THEME, VARDO_FILTER_STYLE, VARDO_THEME } from '../cache'
import { keptRef } from '../keptRef'
import { defaultTheme, fcDic, fsDic, mix, standOut, textOn, type ThemeStyle } from './themeValues'

const fontSize = (size: number) => `calc(var(--rpx) * ${size})`

/** What style sheets take from a theme; an empty value leaves their own in force. */
export function themeProperties(theme: ThemeStyle): Record<`--${string}`, string> {
  const { primary, bgColor, bgPannel } = theme
  const isDark = textOn(bgPannel) === '#FFFFFF'
  const isUsual = (['primary', 'bgColor', 'bgPannel'] as const).every(
    key => theme[key].toUpperCase() === defaultTheme[key],
  )
  // The tones that the style sheet has for its gold on light cards are warmer than any mixture.
  const tone = (reckon: () => string) => (isUsual ? '' : reckon())
  const soft = () => mix(primary, bgPannel, 0.16)
  const sizes = Object.keys(fsDic) as (keyof typeof fsDic)[]
  return {
    '--primary': primary,
    '--on-primary': textOn(primary),
    '--mark': tone(() => standOut(primary, [bgPannel, bgColor], 3)),
    '--accent-text': tone(() => standOut(primary, [bgPannel, bgColor, soft()])),
    '--bg': bgColor,
    '--panel': bgPannel,
    '--text': theme.fcm,
    '--text-2': theme.fcs,
    // By itself too faint for small text.
    '--text-3': `color-mix(in srgb, ${theme.fcm} 35%, ${theme.fct})`,
    '--text-4': theme.fci,
    '--ink': tone(() => theme.fcm),
    '--soft': tone(soft),
    '--warm': tone(() => mix(primary, bgColor, 0.2)),
    '--glow': tone(() => mix(primary, bgColor, 0.35)),
    '--line': isDark ? 'rgba(255, 255, 255, .08)' : '',
    '--lift': isDark ? '45%' : '',
    '--own-ground': isDark ? 'transparent' : '',
    '--drawing-filter': isDark ? 'invert(1) hue-rotate(180deg)' : '',
    ...Object.fromEntries(sizes.map(key => [`--fs-${key.slice(2)}`, fontSize(theme[key])])),
  }
}

/** Custom properties at the root: a change of theme repaints without rendering anything anew. */
function writeProperties(theme: ThemeStyle) {
  for (const [name, value] of Object.entries(themeProperties(theme))) {
    document.documentElement.style.setProperty(name, value)
  }
}

export const useThemeStore = defineStore('theme', () => {
  const themeName = keptRef(VARDO_THEME, 'default-theme')
  const kept = keptRef<Partial<ThemeStyle>>(VARDO_CURRENT_THEME, {})
  /** A theme stored before a value existed takes that value from the default theme. */
  const currentTheme = computed<ThemeStyle>(() => ({ ...defaultTheme, ...kept.value }))
  /** Lies over every page, on days of mourning. */
  const filterStyle = keptRef<CSSProperties>(VARDO_FILTER_STYLE, {})

  watch(currentTheme, writeProperties, { immediate: true })

  function toggleTheme(theme: Partial<ThemeStyle> & Pick<ThemeStyle, 'themeName'>) {
    kept.value = { ...currentTheme.value, ...theme }
    themeName.value = theme.themeName
  }
  const toggleFilterStyle = (style: CSSProperties) => {
    filterStyle.value = style
  }

  const textColors = Object.fromEntries(
    Object.keys(fcDic).map(key => [
      `s${key}`,
      computed(() => ({ color: currentTheme.value[key as keyof typeof fcDic] })),
    ]),
  ) as { [Key in keyof typeof fcDic as `s${Key}`]: ComputedRef<{ color: string }> }
  const fontSizes = Object.fromEntries(
    Object.keys(fsDic).map(key => [
      `s${key}`,
      computed(() => ({ fontSize: fontSize(currentTheme.value[key as keyof typeof fsDic]) })),
    ]),
  ) as { [Key in keyof typeof fsDic as `s${Key}`]: ComputedRef<{ fontSize: string }> }

  return {
    themeName,
    currentTheme,
    originalTheme: defaultTheme,
    filterStyle,
    toggleTheme,
    toggleFilterStyle,
    sPrimaryColor: computed(() => currentTheme.value.primary),
    sMainColor: computed(() => currentTheme.value.main),
    sWhiteColor: computed(() => currentTheme.value.white),
    sBgColor: computed(() => ({ backgroundColor: currentTheme.value.bgColor })),
    sBgPannel: computed(() => ({ backgroundColor: currentTheme.value.bgPannel })),
    ...textColors,
    ...fontSizes,
  }
})
