import { settings } from '@/settings'

/** Where the outline stands: from the left in units of which the picture is 337 wide, from the top in rpx. */
export interface Puzzle {
  randomX: number
  randomY: number
}

const pictures = ['one', 'two', 'three', 'four', 'five']
const randomBelow = (limit: number) => Math.floor(Math.random() * limit)

export const randomPuzzle = (): Puzzle => ({ randomX: 100 + randomBelow(189), randomY: randomBelow(220) })

export const randomPicture = () =>
  `${settings.pictureServer}/mob-file/static/images/login/${pictures[randomBelow(pictures.length)]}.png`
