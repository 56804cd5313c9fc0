import { doWithout, succeeds } from './errors'
import { shell } from './shell'
import { toast } from './toast'

/** Small services of the phone; where a browser has no counterpart, they do nothing. */

export async function dial(number: string): Promise<boolean> {
  const digits = number.replace(/[^\d+*#]/g, '')
  if (!digits) return false
  if (!shell()) toast(`正在呼叫 ${number}`)
  return succeeds(() => {
    Object.assign(document.createElement('a'), { href: `tel:${digits}` }).click()
  })
}

/** Pages without a secure address have no clipboard of their own. */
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

/** One short tick. */
export async function vibrate() {
  if (!shell()) return void navigator.vibrate?.(15)
  await succeeds(async () => (await import('@capacitor/haptics')).Haptics.impact())
}

// The module, not the plugin: a promise that resolves with a plugin calls its `then` and waits for ever.
const brightnessModule = () => import('@capacitor-community/screen-brightness')

/** 0 to 1; 0 where nobody can tell. */
export async function brightness(): Promise<number> {
  if (!shell()) return 0
  const read = async () => (await (await brightnessModule()).ScreenBrightness.getBrightness()).brightness
  return Math.max(0, (await read().catch(doWithout)) ?? 0)
}

export async function setBrightness(value: number) {
  if (!shell()) return
  await succeeds(async () => (await brightnessModule()).ScreenBrightness.setBrightness({ brightness: value }))
}

/** Gives the screen back to the system's own control, which Android offers. */
export const releaseBrightness = () => setBrightness(-1)

/** The icons of the system's bars, light ones for a dark page. */
export async function setLightIcons(areLight: boolean) {
  // Android's older web views end at the bars, which keep their light ground.
  const version = Number(/Chrome\/(\d+)/.exec(navigator.userAgent)?.[1] ?? Infinity)
  if (!shell() || version < 140) return
  await succeeds(async () => {
    const { SystemBars, SystemBarsStyle } = await import('@capacitor/core')
    await SystemBars.setStyle({ style: areLight ? SystemBarsStyle.Dark : SystemBarsStyle.Light })
  })
}

/** Unread messages on the app's icon; 0 clears. */
export async function setBadge(count: number) {
  if (!shell()) return
  await succeeds(async () => {
    const { Badge } = await import('@capawesome/capacitor-badge')
    // iOS asks the user first, and only once there is something to show.
    const { display } = await (count ? Badge.requestPermissions() : Badge.checkPermissions())
    if (display === 'granted') await Badge.set({ count })
  })
}
