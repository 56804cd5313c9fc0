import { get } from '@/util/request'
import type { LaunchPage } from './types'

/** The start of the app waits for an advertisement for a second at most. */
export const findByType = get<{ appType: number }, LaunchPage | null>('/launchPage/common/findByType', {
  timeout: 1000,
  isBackground: true,
})
