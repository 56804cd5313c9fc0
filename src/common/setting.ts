import { openSystemSettings } from '@/platform'

/** Both functions open the phone's own settings: `setNet` is for a user who wants to check the network. */
export const $setting = { setNet: openSystemSettings, openSystemSettings }
