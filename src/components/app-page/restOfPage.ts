import { onBeforeUnmount, onMounted } from 'vue'

/**
 * Marks a page's `main` with `data-rest`, so that the list or the tabs directly inside it get all the height that is
 * left. CSS alone would need `:has()`, which old phones lack.
 */
export function useRestOfPage(kind: 'list' | 'panes', element: () => HTMLElement) {
  let page: HTMLElement | null = null
  onMounted(() => {
    page = element().parentElement
    if (page?.localName === 'main') page.dataset.rest = kind
  })
  onBeforeUnmount(() => delete page?.dataset.rest)
}
