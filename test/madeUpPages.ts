import * as platform from '@/platform'

const forAnyPath = (open: typeof platform.openPage) => (path: string, options?: platform.OpenOptions) =>
  open(platform.uncheckedAddress(path), options)

// These take any path as text, for tests that register pages of their own.
export const openPage = forAnyPath(platform.openPage)
export const replacePage = forAnyPath(platform.replacePage)
export const relaunch = forAnyPath(platform.relaunch)
export const switchTab = forAnyPath(platform.switchTab)
