import { defineComponent, h, type Component } from 'vue'
import { loadAhead } from '@/common/loadAhead'
import SkeletonLines from '../skeleton-lines/SkeletonLines.vue'
import LostPart from './LostPart.vue'
import { useLaterCode } from './useLaterCode'

/** A part of a page whose code loads after the page: in idle time, or at once if the part is to be shown earlier. */
export function laterPart(load: () => Promise<{ default: Component }>) {
  setTimeout(() => loadAhead(load), 1500)
  let part: ReturnType<typeof useLaterCode<{ default: Component }>> | undefined
  return defineComponent(() => {
    // All places that show this part share its code: once that has loaded, a new place shows the part immediately, not
    // grey lines first.
    const { code, isLost } = (part ??= useLaterCode(load))
    return () => {
      if (code.value) return h(code.value.default)
      return isLost.value
        ? h(LostPart)
        : h('div', { class: 'card padded' }, h(SkeletonLines, { titled: true, rows: 5 }))
    }
  })
}
