import { defineStore } from 'pinia'
import { computed, watch, type ComputedRef, type CSSProperties } from 'vue'
import { VARDO_CURRENT_THEME, VARDO_FILTER_STYLE, VARDO_THEME } from '../cache'
import { keptRef } from '../keptRef'
import {
  channelsOf,
  defaultTheme,
  fcDic,
  fsDic,
  mix,
  readable,
  seenOn,
  standOut,
  textOn,
  type ThemeStyle,
} from './themeValues'

const fontSize = (size: number) => `calc(var(--rpx) * ${size})`

/** The theme's text colours in four strengths, changed where they could not be read on this background. */
function letters(name: `--${string}`, { fcm, fcs, fci }: ThemeStyle, ground: string) {
  const notes = readable(fcs, ground, 5)
  return {
    [name]: readable(fcm, ground, 9),
    [`${name}-2`]: notes,
    // Use `fcm` at 54 % opacity in place of the theme's own third strength, `fct`, which is too faint for small text.
    [`${name}-3`]: notes === fcs ? `rgb(${channelsOf(fcm)} / 54%)` : notes,
    [`${name}-4`]: notes === fcs ? fci : mix(notes, ground, 0.35),
  }
}

/** The colours for danger, success and warnings on dark cards. Those for light cards are in the style sheet. */
const lightTones = {
  '--danger': '#d59793',
  '--alert': '#d97b74',
  '--van-success-color': '#8bb49f',
  '--van-warning-color': '#c4a978',
}

/**
 * The percentages of text colour that are mixed into the card's colour for Vant's greys, `--van-gray-1` to
 * `--van-gray-7`.
 */
const greys = [4, 6, 9, 17, 27, 50, 75]

/** The custom properties that a theme sets. If a value is empty, the style sheet's value applies. */
export function themeProperties(theme: ThemeStyle): Record<`--${string}`, string> {
  const { primary, bgColor, bgPannel } = theme
  const [isDark, isDarkPage] = [bgPannel, bgColor].map(ground => textOn(ground) === '#FFFFFF')
  const isUsual = (['primary', 'bgColor', 'bgPannel'] as const).every(
    key => theme[key].toUpperCase() === defaultTheme[key],
  )
  // Keep the style sheet's colours if the theme has the default `primary` and backgrounds: they were picked by hand,
  // and mixing gives colder ones.
  const tone = (reckon: () => string) => (isUsual ? '' : reckon())
  const soft = () => mix(primary, bgPannel, 0.16)
  // Tint dark cards less: small notes could not be read on a stronger tint.
  const glow = () => mix(primary, bgPannel, isDark ? 0.2 : 0.35)
  const sizes = Object.keys(fsDic) as (keyof typeof fsDic)[]
  const text = seenOn(readable(theme.fcm, bgPannel, 9), bgPannel)
  return {
    '--primary': primary,
    '--primary-rgb': channelsOf(primary),
    '--panel-rgb': channelsOf(bgPannel),
    '--text-rgb': channelsOf(text),
    '--on-primary': textOn(primary),
    '--mark': tone(() => standOut(primary, [bgPannel, bgColor], 3)),
    '--accent-text': tone(() => standOut(primary, [bgPannel, bgColor, soft()])),
    '--bg': bgColor,
    '--panel': bgPannel,
    ...letters('--text', theme, bgPannel),
    ...letters('--page-text', theme, bgColor),
    '--ink': tone(() => readable(theme.fcm, glow(), 7)),
    '--soft': tone(soft),
    '--warm': tone(() => mix(primary, bgPannel, 0.2)),
    '--glow': tone(glow),
    // The top of a page has a tint of the cards' colour, which fades into the page's own colour. Text could not be read
    // on this fade if only the cards or only the page are dark: `--page-top` then turns the fade off.
    '--page-top': isDark === isDarkPage ? '' : bgColor,
    '--line': isDark ? 'rgba(255, 255, 255, .08)' : '',
    '--lift': isDark ? '1' : '',
    '--page-lift': isDarkPage ? '1' : '',
    '--own-ground': isDark ? 'transparent' : '',
    '--drawing-filter': isDark ? 'invert(1) hue-rotate(180deg)' : '',
    ...Object.fromEntries(Object.entries(lightTones).map(([name, tone]) => [name, isDark ? tone : ''])),
    ...Object.fromEntries(greys.map((share, at) => [`--van-gray-${at + 1}`, mix(text, bgPannel, share / 100)])),
    ...Object.fromEntries(sizes.map(key => [`--fs-${key.slice(2)}`, fontSize(theme[key])])),
  }
}

/**
 * Writes the theme as custom properties of the root element: a change then repaints the app without rendering it anew.
 */
function writeProperties(theme: ThemeStyle) {
  for (const [name, value] of Object.entries(themeProperties(theme))) {
    document.documentElement.style.setProperty(name, value)
  }
}

export const useThemeStore = defineStore('theme', () => {
  const themeName = keptRef(VARDO_THEME, 'default-theme')
  const kept = keptRef<Partial<ThemeStyle>>(VARDO_CURRENT_THEME, {})
  /** A theme that an older version has stored may lack some values: these come from the default theme. */
  const currentTheme = computed<ThemeStyle>(() => ({ ...defaultTheme, ...kept.value }))
  /** CSS for all pages, such as a grey filter on days of mourning. */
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
