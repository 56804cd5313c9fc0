import { openSystemSettings } from '@/platform'

/**
 * Two names for the same function: it opens the phone's settings, on iOS at this app's page. `setNet` is for a user who
 * wants to check the network.
 */
export const $setting = { setNet: openSystemSettings, openSystemSettings }
