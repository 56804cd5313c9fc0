import { drawPicture } from '../sandbox/kit/pictures'

const goods = [
  'stethoscope', 'broom', 'package', 'books', 'bento-box', 'teacup-without-handle', 'snowflake', 'toolbox', 'taxi',
  'recycling-symbol', 'shortcake',
]
const cars = ['automobile', 'sport-utility-vehicle', 'racing-car', 'minibus', 'delivery-truck']

/** The sample shop of "around" asks no backend, so its pictures come with the app. */
export const samples: Record<string, string> = Object.fromEntries([
  ...goods.map(thing => [`images/samples/${thing}.svg`, drawPicture('square', thing)]),
  ...cars.map(thing => [`images/samples/${thing}.svg`, drawPicture('cover', thing)]),
])
