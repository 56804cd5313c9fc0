/*
 * Fills the tab bar with its five tabs and sends users without a token to the sign-in page.
 */
import { textOf } from '@/common/locale'
import { guardTabs, tabBar } from '@/platform'
import { useUserStore } from '@/store'

/**
 * The token is read whenever the guard runs, so a sign-in or sign-out counts without a new call.
 */
export const closeTabsToStrangers = () =>
  guardTabs(() => (useUserStore().token ? undefined : '/pages/login/login/index'))

export function fillTabBar() {
  tabBar.setItems([
    { path: '/pages/tabBars/home', text: textOf('index.home'), icon: 'home' },
    { path: '/pages/tabBars/service', text: textOf('tabBars.service'), icon: 'grid' },
    { path: '/pages/tabBars/pass', text: textOf('tabBars.pass'), icon: 'scan' },
    { path: '/pages/tabBars/discover', text: textOf('tabBars.discover'), icon: 'compass' },
    { path: '/pages/tabBars/user', text: textOf('tabBars.user'), icon: 'user' },
  ])
}
