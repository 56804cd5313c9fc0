import { reactive } from 'vue'
import { firePage, switchTab, topPage } from './pageStack'
import type { PagePath } from './routes'

interface TabItem {
  path: PagePath
  text: string
  icon: string
}

const state = reactive({ items: [] as TabItem[] })

/** The bar under the five tab pages. */
export const tabBar = {
  state,
  setItems(items: TabItem[]) {
    state.items = items
  },
  async tap(path: PagePath) {
    await switchTab(path)
    if (topPage.value?.route.path === path) firePage(topPage.value, 'tabTap')
  },
}
