import { defineAsyncComponent, h, type Component } from 'vue'
import { loadAhead } from '@/common/loadAhead'
import SkeletonLines from '../skeleton-lines/SkeletonLines.vue'
import LostPart from './LostPart.vue'

/** A part of a page that loads after it, ahead of the tap on it. */
export function laterPart(load: () => Promise<{ default: Component }>) {
  setTimeout(() => loadAhead(load), 1500)
  return defineAsyncComponent({
    loader: () =>
      load().catch((error: unknown) => {
        console.warn('part did not load', error)
        return LostPart
      }),
    loadingComponent: () => h('div', { class: 'card padded' }, h(SkeletonLines, { titled: true, rows: 5 })),
  })
}
