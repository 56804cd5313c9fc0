import { get } from '@/util/request'
import type { LaunchPage } from './types'

/** Loads the advertisement that the app shows when it starts. Gives up after a second, since the start waits for it. */
export const findByType = get<{ appType: number }, LaunchPage | null>('/launchPage/common/findByType', {
  timeout: 1000,
  isBackground: true,
})
