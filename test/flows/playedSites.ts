import { existsSync } from 'node:fs'
import type { Page } from 'playwright-core'
import { expect } from 'vitest'
import type { Natives } from '../phoneShell'
import { running } from './app'
import { shellPhone } from './shellPhone'

interface Look {
  url: string
  title: string
  headers: Record<string, string>
  buttonNearDone?: { android: { icon: string } }
}

/**
 * A phone on which outside sites open in web views of their own. A browser tab beside the app stands in for each web
 * view.
 */
export async function phoneWithSites() {
  const views = new Map<string, { site: Page; look: Look; isShown: boolean }>()
  const viewOf = (id: string) => {
    const view = views.get(id)
    if (!view) throw { message: 'WebView is not initialized' }
    return view
  }
  async function close(id: string) {
    const { site } = viewOf(id)
    views.delete(id)
    await site.close()
    await shell.tell('closeEvent', { id })
  }
  const natives: Natives = {
    async 'InAppBrowser.openWebView'(options) {
      const look = options as unknown as Look
      const icon = look.buttonNearDone?.android.icon
      if (icon && !existsSync(`${process.env.DIST}/${icon}`)) throw { message: `${icon} cannot be found` }
      const id = `view ${views.size + 1}`
      const site = await shell.phone.page.context().newPage()
      await site.exposeFunction('tellApp', (message: object) => shell.tell('messageFromWebview', { ...message, id }))
      await site.addInitScript('window.mobileApp = { postMessage: tellApp }')
      // Ignore a failed load: the user may close a site that is still loading.
      void site.goto(look.url.replace('https://localhost', running().url)).catch(() => undefined)
      views.set(id, { site, look, isShown: true })
      return { id }
    },
    'InAppBrowser.show': ({ id }) => void (viewOf(id).isShown = true),
    'InAppBrowser.hide': ({ id }) => void (viewOf(id).isShown = false),
    'InAppBrowser.close': ({ id }) => close(id),
  }
  const shell = await shellPhone(natives)
  const top = () => [...views].findLast(([, { isShown }]) => isShown)
  return {
    ...shell,
    /** The site that the user sees; undefined while the app itself is in front. */
    site: () => top()?.[1],
    async seesSite() {
      await expect.poll(top).toBeTruthy()
      // Wait for the app: it listens to a site only after the phone has confirmed that the site is open.
      await shell.phone.rests()
      return top()![1]
    },
    /**
     * Closes the site in front, as the back key or the arrow in its bar does: the phone closes the view first, and then
     * tells the app.
     */
    leaveSite: () => close(top()![0]),
    /** Closes the newest site as if it had closed itself, which may happen even while the app is in front of it. */
    siteEnds: () => close([...views.keys()].at(-1)!),
    tapHome: () => shell.tell('buttonNearDoneClick', { id: top()![0] }),
  }
}
