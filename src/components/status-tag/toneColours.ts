import type { Tone } from '@/common/codeTable'
import { channelsOf, tintWords, useThemeStore } from '@/store'

/**
 * CSS variables for a status: `--tint` for its background, `--words` for its text. Those of a named tone come from the
 * style sheet, those of a `#…` colour are computed.
 */
export const toneColours = (tone: Tone) =>
  tone.startsWith('#')
    ? { '--tint': channelsOf(tone), '--words': tintWords(tone, useThemeStore().currentTheme.bgPannel) }
    : { '--tint': `var(--${tone})`, '--words': `var(--${tone}-words)` }
