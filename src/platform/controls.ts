import { doWithout, succeeds } from './errors'
import { shell } from './shell'
import { toast } from './toast'

/** The functions of this file control the phone. In a browser, those that have no counterpart there do nothing. */

export async function dial(number: string): Promise<boolean> {
  const digits = number.replace(/[^\d+*#]/g, '')
  if (!digits) return false
  if (!shell()) toast(`正在呼叫 ${number}`)
  return succeeds(() => {
    Object.assign(document.createElement('a'), { href: `tel:${digits}` }).click()
  })
}

/** For browsers that refuse `navigator.clipboard`, or lack it because the page did not come over https. */
function copyBySelection(text: string) {
  const field = Object.assign(document.createElement('textarea'), { value: text, readOnly: true })
  field.style.cssText = 'position:fixed;opacity:0'
  document.body.append(field)
  field.select()
  const done = document.execCommand('copy')
  field.remove()
  if (!done) throw new Error('copying was refused')
}

export const copyText = (text: string) =>
  succeeds(async () => {
    if (shell()) return (await import('@capacitor/clipboard')).Clipboard.write({ string: text })
    if (!navigator.clipboard) return copyBySelection(text)
    await navigator.clipboard.writeText(text).catch(() => copyBySelection(text))
  })

/** Makes the phone vibrate once, very briefly. */
export async function vibrate() {
  if (!shell()) return void navigator.vibrate?.(15)
  await succeeds(async () => (await import('@capacitor/haptics')).Haptics.impact())
}

// Return the module, not its plugin: `await` would take a Capacitor plugin for a promise, and wait for ever.
const brightnessModule = () => import('@capacitor-community/screen-brightness')

/**
 * The screen's brightness from 0 to 1, or 0 if it is unknown. On Android, it is known only if the app itself has set
 * it: otherwise, the plugin gives -1.
 */
export async function brightness(): Promise<number> {
  if (!shell()) return 0
  const read = async () => (await (await brightnessModule()).ScreenBrightness.getBrightness()).brightness
  return Math.max(0, (await read().catch(doWithout)) ?? 0)
}

export async function setBrightness(value: number) {
  if (!shell()) return
  await succeeds(async () => (await brightnessModule()).ScreenBrightness.setBrightness({ brightness: value }))
}

/** Lets the system control the brightness again. For Android only: on iOS, no value does that. */
export const releaseBrightness = () => setBrightness(-1)

/** Makes the icons in the system's bars light, for a dark page, or dark again. */
export async function setLightIcons(areLight: boolean) {
  // Change nothing before Chrome 140: until then, Android's web view keeps the system bars light, which would hide
  // light icons.
  const version = Number(/Chrome\/(\d+)/.exec(navigator.userAgent)?.[1] ?? Infinity)
  if (!shell() || version < 140) return
  await succeeds(async () => {
    const { SystemBars, SystemBarsStyle } = await import('@capacitor/core')
    await SystemBars.setStyle({ style: areLight ? SystemBarsStyle.Dark : SystemBarsStyle.Light })
  })
}

/** Shows the number of unread messages on the app's icon; 0 removes it. */
export async function setBadge(count: number) {
  if (!shell()) return
  await succeeds(async () => {
    const { Badge } = await import('@capawesome/capacitor-badge')
    // Request the permission only when there is a number to show: on iOS, the request shows the user a dialog.
    const { display } = await (count ? Badge.requestPermissions() : Badge.checkPermissions())
    if (display === 'granted') await Badge.set({ count })
  })
}
