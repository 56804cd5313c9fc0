import { get } from '@/util/request'
import type { LaunchPage } from './types'

/** The start does not wait long for an advertisement. */
export const findByType = get<{ appType: number }, LaunchPage | null>('/launchPage/common/findByType', {
  timeout: 1000,
  isBackground: true,
})
