import * as platform from '@/platform'

const forAnyPath = (open: typeof platform.openPage) => (path: string, options?: platform.OpenOptions) =>
  open(platform.uncheckedAddress(path), options)

// The functions of `@/platform` accept only the paths of the app's own pages. These versions of them accept any path,
// for tests that register pages of their own.
export const openPage = forAnyPath(platform.openPage)
export const replacePage = forAnyPath(platform.replacePage)
export const relaunch = forAnyPath(platform.relaunch)
export const switchTab = forAnyPath(platform.switchTab)
