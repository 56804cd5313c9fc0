import { currentPosition, isLocationOn, requestPermission, type Position } from '@/platform'
import { tellUser } from './modal'

let wasTold = false

/**
 * The device's position. Undefined if the phone's location is switched off, which the user is told once in each run of
 * the app, or if the app may not use it. Rejects if the position cannot be read.
 */
export async function getLocation(): Promise<Position | undefined> {
  if (!(await isLocationOn())) {
    if (!wasTold) void tellUser({ content: '系统定位已关闭' })
    wasTold = true
    return undefined
  }
  if ((await requestPermission('ACCESS_FINE_LOCATION')) !== 1) return undefined
  return currentPosition({}).catch(() => {
    throw '访问位置被拒绝'
  })
}
