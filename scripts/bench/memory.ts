import { uncheckedAddress, type PageAddress } from '@/platform/routes'
import { home, phoneWithVisits, type WithPageStack } from './opening'
import { launchBrowser } from './phone'
import type { UsedPhone } from './signedIn'

type Watched = WithPageStack & { untilAnswered: () => Promise<void> }

/** Runs in the browser: opens a page, lets it show its answers and leaves it. Answers whether it opened. */
async function visit({ address, send, tab }: { address: PageAddress; send: object; tab: PageAddress }) {
  const { pageStack, untilAnswered } = window as unknown as Watched
  const hasOpened = await pageStack.openPage(address, { send })
  await untilAnswered()
  // Relaunch the app if a dialog is open: it would wait for its button, and keep its page in memory.
  const isAsking = [...document.querySelectorAll('.app-modal')].some(dialog => dialog.checkVisibility())
  await (isAsking ? pageStack.relaunch(tab) : pageStack.switchTab(tab))
  return hasOpened && !!document.querySelector(`[data-page="${tab}"]`)
}

/**
 * Switches the browser's compilers off: compiled code grows for many rounds, and would hide what pages leave behind.
 */
const compilesNothing = '--js-flags=--no-sparkplug --no-maglev --no-opt'

/** The bytes in use after each of two rounds through all pages with their samples, without a restart of the app. */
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
    // Clear the console, which would keep whatever was logged in memory.
    await devtools.send('Runtime.discardConsoleEntries')
    await devtools.send('HeapProfiler.collectGarbage')
    bytes.push((await devtools.send('Runtime.getHeapUsage')).usedSize)
  }
  await browser.close()
  return { first: bytes[0], second: bytes[1], pages: stops.length, missed: [...missed] }
}
