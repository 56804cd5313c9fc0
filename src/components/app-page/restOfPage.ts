import { onBeforeUnmount, onMounted } from 'vue'

/**
 * Gives a list or the panes of tabs all the height that is left in their page, by marking the page with `data-rest`.
 * CSS alone would need `:has()`, which old phones lack.
 */
export function useRestOfPage(kind: 'list' | 'panes', element: () => HTMLElement) {
  let page: HTMLElement | null = null
  onMounted(() => {
    page = element().parentElement
    if (page?.localName === 'main') page.dataset.rest = kind
  })
  onBeforeUnmount(() => delete page?.dataset.rest)
}
