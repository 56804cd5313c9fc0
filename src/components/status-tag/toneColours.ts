import type { Tone } from '@/common/codeTable'
import { tintWords, useThemeStore } from '@/store'

/** What tints the ground of a state, and the words on it: variables of the style, or a page's own colour. */
export const toneColours = (tone: Tone) =>
  tone.startsWith('#')
    ? { '--tint': tone, '--words': tintWords(tone, useThemeStore().currentTheme.bgPannel) }
    : { '--tint': `var(--${tone})`, '--words': `var(--${tone}-words)` }
