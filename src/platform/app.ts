import { succeeds } from './errors'
import { shell } from './shell'
import { systemInfo } from './system'
import { toast } from './toast'

export const appVersion = () => systemInfo().version

/**
 * Phones only: signs the user out of outside sites. iOS has two cookie stores: a cookie that is deleted in only one of
 * them comes back from the other.
 */
export async function forgetSites(): Promise<void> {
  if (!shell()) return
  await succeeds(async () => (await import('@capacitor/core')).CapacitorCookies.clearAllCookies())
  await succeeds(async () => (await import('@capgo/inappbrowser')).InAppBrowser.clearAllCookies())
}

export const restartApp = () => location.reload()

/**
 * Ends the app. On iOS, this takes the app's own plugin `Quit`, which `npm run phone` adds. If the plugin fails, the
 * app restarts. In a browser, an empty page opens.
 */
export async function quitApp() {
  const platform = shell()?.getPlatform()
  if (!platform) return location.replace('about:blank')
  if (platform === 'android') return (await import('@capacitor/app')).App.exitApp()
  const { registerPlugin } = await import('@capacitor/core')
  await registerPlugin<{ quit: () => Promise<void> }>('Quit').quit().catch(restartApp)
}

/** Whether `http://` addresses load in the app: a browser blocks them in an https page, the phone app does not. */
export const canLoadHttp = () => shell() !== undefined || location.protocol !== 'https:'

/**
 * Opens a web, phone or mail address outside the app. Refuses any other address with a toast, and returns false:
 * `javascript:` would run code, and an https address without a host, such as "https:#/", would be completed with the
 * app's own host.
 */
export async function openOutside(url: string): Promise<boolean> {
  const link = Object.assign(document.createElement('a'), { href: url, rel: 'noopener noreferrer' })
  // Refuse links to the app's own host on a phone, whatever their port: they would load in place of the app.
  const leadsInside = shell() && link.protocol === location.protocol && link.hostname === location.hostname
  if (leadsInside || !/^(https?:\/\/|tel:|mailto:)/i.test(url)) {
    toast('链接无效，无法打开')
    return false
  }
  if (!shell() && link.protocol.startsWith('http')) link.target = '_blank'
  link.click()
  return true
}

/** The address of a web page (http or https); undefined for any other text. */
export function webAddress(text: string): URL | undefined {
  try {
    const url = new URL(text.trim())
    return /^https?:$/.test(url.protocol) ? url : undefined
  } catch {
    return undefined
  }
}

export async function closeSplash() {
  if (shell()) await succeeds(async () => (await import('@capacitor/splash-screen')).SplashScreen.hide())
}

export async function lockPortrait() {
  if (!shell()) return
  await succeeds(async () =>
    (await import('@capacitor/screen-orientation')).ScreenOrientation.lock({ orientation: 'portrait-primary' }),
  )
}

/** Calls the listener when the app goes to the background and when it comes back. */
export function onInFront(listener: (inFront: boolean) => void) {
  const tell = () => listener(document.visibilityState === 'visible')
  document.addEventListener('visibilitychange', tell)
  return () => document.removeEventListener('visibilitychange', tell)
}

/**
 * Phones only: calls the listener when the user leaves the app, and when they are back. On iOS, `onInFront` would tell
 * of the leaving too late to change the screen's brightness.
 */
export function onActive(listener: (isActive: boolean) => void): () => void {
  if (!shell()) return () => {}
  const handle = import('@capacitor/app').then(({ App }) =>
    App.addListener('appStateChange', ({ isActive }) => listener(isActive)),
  )
  return () => void handle.then(({ remove }) => remove())
}
