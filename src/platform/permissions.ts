import { attempt, doWithout, succeeds } from './errors'
import { playedPermission } from './played'
import { shell } from './shell'
import { systemInfo } from './system'
import { toast } from './toast'

/** The permissions by their Android names. */
export type PermissionName =
  | 'CAMERA'
  | 'RECORD_AUDIO'
  | 'READ_EXTERNAL_STORAGE'
  | 'WRITE_EXTERNAL_STORAGE'
  | 'CALL_PHONE'
  | 'ACCESS_FINE_LOCATION'
  | 'BLUETOOTH_SCAN'
  | 'BLUETOOTH_CONNECT'

/** 1: granted, 0: refused this time, -1: refused for good. */
export type PermissionAnswer = 1 | 0 | -1

type State = 'granted' | 'limited' | 'denied' | 'prompt' | 'prompt-with-rationale'
const answers: Record<State, PermissionAnswer> = {
  granted: 1,
  limited: 1,
  denied: -1,
  prompt: 0,
  'prompt-with-rationale': 0,
}

/**
 * The permissions that the app itself asks for. For all others, the system or the printer's plugin asks, so here they
 * count as granted.
 */
const askPhone: Partial<Record<PermissionName, () => Promise<State>>> = {
  CAMERA: async () => {
    const { Camera } = await import('@capacitor/camera')
    return (await Camera.requestPermissions({ permissions: ['camera'] })).camera
  },
  ACCESS_FINE_LOCATION: async () => {
    const { Geolocation } = await import('@capacitor/geolocation')
    const allowed = await Geolocation.checkPermissions().catch(doWithout)
    // The check fails if the phone's location is switched off. The user has refused nothing then, so return "granted".
    if (!allowed || allowed.coarseLocation === 'granted') return 'granted'
    return (await Geolocation.requestPermissions({ permissions: ['location'] })).coarseLocation
  },
}

let lastQuestion: Promise<unknown> = Promise.resolve()
const unanswered: Partial<Record<PermissionName, Promise<State>>> = {}

/**
 * Asks for a permission. Callers that ask for the same one before the user has answered share the answer. On Android, a
 * question waits until all earlier ones are answered: the system cancels a question that comes while another one is
 * open, which would look like a refusal. iOS lets its questions wait by itself.
 */
async function askInTurn(name: PermissionName): Promise<State> {
  const ask = askPhone[name]
  if (!ask) return 'granted'
  if (unanswered[name]) return unanswered[name]
  const isFree = shell()?.getPlatform() === 'android' ? lastQuestion : Promise.resolve()
  const answer = isFree.then(ask).catch(() => 'denied' as const)
  void answer.then(() => delete unanswered[name])
  return (lastQuestion = unanswered[name] = answer)
}

/**
 * Asks the user for the given permissions, and returns the worst answer. In a browser, returns 1 (or a played answer)
 * without asking: the browser itself asks when the app uses the camera or the position.
 */
export const requestPermission = (...names: PermissionName[]) =>
  attempt(async () => {
    if (!shell()) return __FOR_LOCAL_BACKEND__ ? (Math.min(...names.map(playedPermission)) as PermissionAnswer) : 1
    const states = await Promise.all(names.map(askInTurn))
    return Math.min(...states.map(state => answers[state])) as PermissionAnswer
  })

/** Whether the phone looks up positions at all; the user may have switched that off for every app. */
export async function isLocationOn(): Promise<boolean> {
  return !shell() || succeeds(async () => (await import('@capacitor/geolocation')).Geolocation.checkPermissions())
}

const openOnPhone = (page: 'app' | 'system') =>
  succeeds(async () => {
    if (shell()?.getPlatform() === 'ios') {
      const { registerPlugin } = await import('@capacitor/core')
      return registerPlugin<{ open: () => Promise<void> }>('Settings').open()
    }
    const { AndroidSettings, NativeSettings } = await import('capacitor-native-settings')
    const option = page === 'app' ? AndroidSettings.ApplicationDetails : AndroidSettings.Settings
    await NativeSettings.openAndroid({ option })
  })

function openSettings(page: 'app' | 'system') {
  if (shell()) void openOnPhone(page)
  else toast(`请在${page === 'app' && systemInfo().platform === 'web' ? '浏览器' : '系统'}设置中修改`)
}

/** Opens the page of this app in the phone's settings. In a browser, only shows a toast that points to the settings. */
export const openAppSettings = () => openSettings('app')
export const openSystemSettings = () => openSettings('system')
