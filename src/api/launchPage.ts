import { get, type RequestOptions } from '@/util/request'
import type { LaunchPage } from './types'

const find = get<{ appType: number }, LaunchPage | null>('/launchPage/common/findByType')

/** The start does not wait for an advertisement, unless the caller brings options of his own. */
export const findByType = (query: { appType: number }, options: RequestOptions = { timeout: 1000 }) =>
  find(query, options)
