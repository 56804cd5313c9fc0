import { onBeforeUnmount, onMounted } from 'vue'

/** Tells a page that what it holds reaches down to its end: a list below what stands above it, or the panes of tabs. */
export function useRestOfPage(kind: 'list' | 'panes', element: () => HTMLElement) {
  let page: HTMLElement | null = null
  onMounted(() => {
    page = element().parentElement
    if (page?.localName === 'main') page.dataset.rest = kind
  })
  onBeforeUnmount(() => delete page?.dataset.rest)
}
