import { uncheckedAddress, type PageAddress } from '@/platform/routes'
import { home, phoneWithVisits, type WithPageStack } from './opening'
import { launchBrowser } from './phone'
import type { UsedPhone } from './signedIn'

type Watched = WithPageStack & { untilAnswered: () => Promise<void> }

/**
 * Runs in the browser: opens a page, waits for its requests and returns to `tab`. False if the page or the tab did not
 * open.
 */
async function visit({ address, send, tab }: { address: PageAddress; send: object; tab: PageAddress }) {
  const { pageStack, untilAnswered } = window as unknown as Watched
  const hasOpened = await pageStack.openPage(address, { send })
  await untilAnswered()
  // If a dialog shows, return by `relaunch`, which closes dialogs. `switchTab` does not close them, and the dialog
  // would keep its page in memory.
  const isAsking = [...document.querySelectorAll('.app-modal')].some(dialog => dialog.checkVisibility())
  await (isAsking ? pageStack.relaunch(tab) : pageStack.switchTab(tab))
  return hasOpened && !!document.querySelector(`[data-page="${tab}"]`)
}

/**
 * Switches off the browser's compilers: compiled code takes more memory round after round, which would hide what pages
 * leave behind.
 */
const compilesNothing = '--js-flags=--no-sparkplug --no-maglev --no-opt'

/**
 * Opens every page of the app, and sends it sample data, in two rounds without a restart between them. Returns the
 * bytes in use after each round, and as `missed` the pages for which `visit` returned false.
 */
export async function measureMemory(used: UsedPhone) {
  const browser = await launchBrowser(compilesNothing)
  const { page, devtools, stops } = await phoneWithVisits({ ...used, browser })
  await page.evaluate('watchRequests()')
  const bytes: number[] = []
  const missed = new Set<string>()
  for (let round = 0; round < 2; round++) {
    for (const { path, address, send } of stops) {
      if (!(await page.evaluate(visit, { address: uncheckedAddress(address), send, tab: uncheckedAddress(home) })))
        missed.add(path)
    }
    await page.waitForTimeout(3000)
    // Clear the console, since it keeps all logged objects from being removed from memory.
    await devtools.send('Runtime.discardConsoleEntries')
    await devtools.send('HeapProfiler.collectGarbage')
    bytes.push((await devtools.send('Runtime.getHeapUsage')).usedSize)
  }
  await browser.close()
  return { first: bytes[0], second: bytes[1], pages: stops.length, missed: [...missed] }
}
