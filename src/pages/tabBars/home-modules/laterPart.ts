import { defineAsyncComponent, type Component } from 'vue'
import { loadAhead } from '@/common/loadAhead'

/**
 * A part of the home tab that loads after the first screen, ahead of the tap on it. Until it is there, it is asked for
 * again.
 */
export function laterPart(load: () => Promise<{ default: Component }>) {
  setTimeout(() => loadAhead(load), 1500)
  return defineAsyncComponent({
    loader: load,
    onError: (_error, retry) => {
      setTimeout(retry, 2000)
    },
  })
}
