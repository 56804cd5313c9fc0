import { openSystemSettings } from '@/platform'

/** Leads the user to the phone's own settings. */
export const $setting = { setNet: openSystemSettings, openSystemSettings }
