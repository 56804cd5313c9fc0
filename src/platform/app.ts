import { succeeds } from './errors'
import { shell } from './shell'
import { systemInfo } from './system'
import { toast } from './toast'

export const appVersion = () => systemInfo().version

/**
 * Signs the user out of the outside sites that the phone has shown. iOS keeps cookies in two stores and copies what one
 * lacks from the other.
 */
export async function forgetSites(): Promise<void> {
  if (!shell()) return
  await succeeds(async () => (await import('@capacitor/core')).CapacitorCookies.clearAllCookies())
  await succeeds(async () => (await import('@capgo/inappbrowser')).InAppBrowser.clearAllCookies())
}

export const restartApp = () => location.reload()

/** No plugin ends an app on iOS, so `npm run phone` builds one into the project. A browser shows an empty page. */
export async function quitApp() {
  const platform = shell()?.getPlatform()
  if (!platform) return location.replace('about:blank')
  if (platform === 'android') return (await import('@capacitor/app')).App.exitApp()
  const { registerPlugin } = await import('@capacitor/core')
  await registerPlugin<{ quit: () => Promise<void> }>('Quit').quit().catch(restartApp)
}

/** A browser loads nothing over http into a page that came over https; the shell is set up to allow it. */
export const canLoadHttp = () => shell() !== undefined || location.protocol !== 'https:'

/**
 * Addresses come from outside: other schemes could run code or reach into the phone, and what lacks a part ("https:#/")
 * would get it from the app's own address. The user is told of those that do not open.
 */
export async function openOutside(url: string): Promise<boolean> {
  const link = Object.assign(document.createElement('a'), { href: url, rel: 'noopener noreferrer' })
  // The shell hands foreign addresses to the system by itself, and would follow those of its own host, whatever the port.
  const leadsInside = shell() && link.protocol === location.protocol && link.hostname === location.hostname
  if (leadsInside || !/^(https?:\/\/|tel:|mailto:)/i.test(url)) {
    toast('链接无效，无法打开')
    return false
  }
  if (!shell() && link.protocol.startsWith('http')) link.target = '_blank'
  link.click()
  return true
}

/** A page on the web; undefined for whatever else stands where an address should. */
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

/** Tells when the app goes to the background and when it comes back. */
export function onInFront(listener: (inFront: boolean) => void) {
  const tell = () => listener(document.visibilityState === 'visible')
  document.addEventListener('visibilitychange', tell)
  return () => document.removeEventListener('visibilitychange', tell)
}

/** Tells when the phone is about to turn away from the app, and back: iOS heeds no change of its screen after that. */
export function onActive(listener: (isActive: boolean) => void): () => void {
  if (!shell()) return () => {}
  const handle = import('@capacitor/app').then(({ App }) =>
    App.addListener('appStateChange', ({ isActive }) => listener(isActive)),
  )
  return () => void handle.then(({ remove }) => remove())
}
