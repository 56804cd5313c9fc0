import { get } from '@/util/request'
import type { LaunchPage } from './types'

/** Gives up after a second, because the start of the app waits for the advertisement. */
export const findByType = get<{ appType: number }, LaunchPage | null>('/launchPage/common/findByType', {
  timeout: 1000,
  isBackground: true,
})
