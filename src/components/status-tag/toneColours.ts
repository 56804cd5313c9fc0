import type { Tone } from '@/common/codeTable'
import { channelsOf, tintWords, useThemeStore } from '@/store'

/** The channels of what tints the ground of a state, and the words on it: the style's own, or of a page's colour. */
export const toneColours = (tone: Tone) =>
  tone.startsWith('#')
    ? { '--tint': channelsOf(tone), '--words': tintWords(tone, useThemeStore().currentTheme.bgPannel) }
    : { '--tint': `var(--${tone})`, '--words': `var(--${tone}-words)` }
