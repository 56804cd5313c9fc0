import type { CSSProperties } from 'vue'

export interface GuideStep {
  /** The spot that stays bright: margins from the top left corner, size, radius; lengths may be in rpx. */
  transparentSpace: CSSProperties
  label: string
  /** Where the tip stands: below the spot, below it to the left, or above it. */
  pos: 'bottom' | 'leftbottom' | 'top'
  tipsBox?: CSSProperties
}
