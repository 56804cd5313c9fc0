import { openSystemSettings } from '@/platform'

/** Both functions open the phone's own settings. */
export const $setting = { setNet: openSystemSettings, openSystemSettings }
