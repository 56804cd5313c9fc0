import { reactive } from 'vue'
import { firePage, switchTab, topPage } from './pageStack'
import type { PagePath } from './routes'

interface TabItem {
  path: PagePath
  text: string
  icon: string
}

const state = reactive({ items: [] as TabItem[] })

/** The bar with the app's five tabs, below each tab page. The portal has a bar of its own instead. */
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
