import type { Plugin } from 'vite'
import type { openPage, relaunch, switchTab } from '@/platform'
import { areaIds, people } from '../../sandbox/people'
import { planVisits, type Stop } from '../../test/flows/visiting'
import { newPhone } from './phone'
import type { UsedPhone } from './signedIn'

export const home = '/pages/tabBars/home'

export interface WithPageStack {
  pageStack: {
    openPage: typeof openPage
    relaunch: typeof relaunch
    switchTab: typeof switchTab
  }
}

/** Lets the bench open any page in the running app, and send it records as the page's opener would. */
export const lendPageStack = (): Plugin => ({
  name: 'lend-page-stack',
  transform: (code, id) =>
    id.endsWith('/src/main.ts')
      ? `${code}
import { openPage, relaunch, switchTab } from './platform/pageStack'
globalThis.pageStack = { openPage, relaunch, switchTab }`
      : undefined,
})

/**
 * Starts the app with a signed-in user and waits for the home tab. Returns the phone and `stops`: the address and the
 * sample data for one visit to each page in `paths`, or to each page of the app if `paths` is empty.
 */
export async function phoneWithVisits({ browser, url }: UsedPhone, paths: string[] = []) {
  const all = await planVisits(browser, url, paths.join(), { as: people.lin, area: areaIds.yungu })
  const stops: Stop[] = all.filter(({ path }, index) => path !== all[index - 1]?.path)
  const localStorage = Object.entries(stops[0].storage).map(([name, value]) => ({ name, value }))
  const used = await newPhone(browser, 1, { cookies: [], origins: [{ origin: url, localStorage }] })
  await used.page.goto(url)
  await used.phone.isAt(home)
  await used.phone.rests()
  return { ...used, stops }
}
