import type { CSSProperties } from 'vue'

export interface GuideStep {
  /**
   * The spot that this step does not darken: its distance from the page's top left corner, its size and its radius.
   * Lengths may be in rpx.
   */
  transparentSpace: CSSProperties
  label: string
  /** Where the tip is: below the spot, below it to the left, or above it to the left. */
  pos: 'bottom' | 'leftbottom' | 'top'
  tipsBox?: CSSProperties
}
