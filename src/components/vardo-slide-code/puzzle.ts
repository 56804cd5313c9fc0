import { settings } from '@/settings'

/**
 * Where the gap in the picture is. `randomX`: how far from the left, in units of 2 rpx. `randomY`: how far from the
 * top, in rpx.
 */
export interface Puzzle {
  randomX: number
  randomY: number
}

const pictures = ['one', 'two', 'three', 'four', 'five']
const randomBelow = (limit: number) => Math.floor(Math.random() * limit)

export const randomPuzzle = (): Puzzle => ({ randomX: 100 + randomBelow(189), randomY: randomBelow(220) })

export const randomPicture = () =>
  `${settings.pictureServer}/mob-file/static/images/login/${pictures[randomBelow(pictures.length)]}.png`
