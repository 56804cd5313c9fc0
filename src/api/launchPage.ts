import { get, withoutToast, type RequestOptions } from '@/util/request'
import type { LaunchPage } from './types'

export const find = get<{ appType: number }, LaunchPage | null>('/launchPage/common/findByType')

/** The start neither waits for an advertisement nor speaks of a missing one, unless the caller has options of his own. */
export const findByType = (query: { appType: number }, options: RequestOptions = { ...withoutToast, timeout: 1000 }) =>
  find(query, options)
