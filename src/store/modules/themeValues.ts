export const colorDic = { primary: '#CDA777', main: '#FAFAFA', white: '#FFFFFF' }
export const mainStyle = { bgColor: '#FAFAFA', bgPannel: '#FFFFFF' }
/** Text colours in four strengths. */
export const fcDic = { fcm: 'rgba(0,0,0,0.8)', fcs: 'rgba(0,0,0,0.6)', fct: 'rgba(0,0,0,0.4)', fci: 'rgba(0,0,0,0.2)' }
/** Font sizes in rpx. */
export const fsDic = {
  fsxs: 20,
  fssm: 24,
  fsnm: 26,
  fsdf: 28,
  fsla: 30,
  fslg: 32,
  fstit: 34,
  fsxl: 36,
  fsxxl: 44,
  fssl: 80,
  fsxsl: 120,
}

export const defaultTheme = { themeName: '默认主题', ...colorDic, ...mainStyle, ...fcDic, ...fsDic }
export type ThemeStyle = typeof defaultTheme

type Channels = [number, number, number]

/**
 * Red, green and blue, each from 0 to 1. Reads "#rgb", "#rrggbb", "rgb(…)" and "rgba(…)", ignoring the opacity. For any
 * other text, returns undefined.
 */
function readColor(text: string): Channels | undefined {
  const channels = /^rgba?\((\d+),\s*(\d+),\s*(\d+)/i.exec(text)?.slice(1)
  if (channels) return channels.map(channel => Number(channel) / 255) as Channels
  const digits = /^#([\da-f]{3}|[\da-f]{6})$/i.exec(text.trim())?.[1]
  if (!digits) return undefined
  const size = digits.length / 3
  return [0, 1, 2].map(
    at => Number.parseInt(digits.slice(at * size, (at + 1) * size).padEnd(2, digits[at]), 16) / 255,
  ) as Channels
}

const lightness = (color: Channels) => {
  const [red, green, blue] = color.map(value => (value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4))
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue
}

/** The contrast of two colours by the formula of WCAG, from 1 to 21. */
export function contrast(one: string, other: string) {
  const [light, dark] = [one, other].map(text => lightness(readColor(text) ?? [0, 0, 0])).sort((a, b) => b - a)
  return (light + 0.05) / (dark + 0.05)
}

const darkText = '#33240F'

/** The text colour, dark or white, that can be read better on this background. */
export const textOn = (color: string) => (contrast(color, '#FFFFFF') > contrast(color, darkText) ? '#FFFFFF' : darkText)

const write = (channels: Channels) =>
  `#${channels
    .map(value =>
      Math.round(value * 255)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`

/** Lays `color` over `ground` with the opacity `share`, from 0 to 1. */
export function mix(color: string, ground: string, share: number) {
  const [over, below] = [color, ground].map(readColor)
  return over && below ? write(over.map((value, at) => value * share + below[at] * (1 - share)) as Channels) : color
}

/** The colour as "205 167 119". Style sheets make tints from it: `rgb(var(--primary-rgb) / 16%)`. */
export const channelsOf = (color: string) =>
  readColor(color)
    ?.map(value => Math.round(value * 255))
    .join(' ') ?? ''

/** The opaque colour in which half-transparent letters appear on this background. */
export const seenOn = (letters: string, ground: string) =>
  mix(letters, ground, Number(/([\d.]+)\)$/.exec(letters)?.[1] ?? 1))

/**
 * Replaces the app's gold in small text, for which the gold is too light. Picked by hand, since mixing gives a colder
 * brown.
 */
const goldWords = '#856133'

/**
 * Makes a colour darker or lighter until it can be read on all these backgrounds: small text needs a contrast of 4.5.
 * If no tone can be read on all of them, say on both white cards and a dark page, returns the one that comes closest.
 */
export function standOut(color: string, grounds = ['#FFFFFF'], least = 4.5) {
  const weakest = (tone: string) => Math.min(...grounds.map(ground => contrast(tone, ground)))
  const isGoldText = color.toUpperCase() === defaultTheme.primary && least === 4.5
  if (isGoldText && weakest(goldWords) >= least) return goldWords
  let best = color
  for (let share = 1; share > 0; share -= 0.04) {
    for (const end of ['#000000', '#FFFFFF']) {
      const tone = mix(color, end, share)
      if (weakest(tone) >= least) return tone
      if (weakest(tone) > weakest(best)) best = tone
    }
  }
  return best
}

/**
 * The text colour `letters` if its contrast to the background is at least `least`. Otherwise a lighter or darker tone
 * that reaches this contrast or, if none does, comes closest to it.
 */
export function readable(letters: string, ground: string, least: number) {
  const isReadable = contrast(seenOn(letters, ground), ground) >= least
  return isReadable ? letters : standOut(mix(letters, ground, 1), [ground], least)
}

/** A tone of `color` for text on a card that is tinted with the same colour. */
export const tintWords = (color: string, card: string) => standOut(color, [mix(color, card, 0.2)])
