/*
 * Composes finished pictures from the scene parts and icons and lists them by path. Small helpers
 * fix the size and framing, and the table adds a look and a seed. The seed settles the shapes and
 * the look their colours, so an unchanged pair repeats its picture and another seed gives a
 * different view of the same kind. The values are SVG text, whatever extension the path has.
 */
import { icons } from '../src/components/app-icon/icons'
import type { Drawing } from '../src/components/app-icon/shapes'
import menu from './menu/park'
import { blue, dusk, frame, green, plot, room, rose, sand, towers, type Look, type Scene } from './scenes'

/**
 * The size for which room has its fixed coordinates; another one would leave floor and furniture
 * out of place.
 */
const wide = { width: 343, height: 192 }
const view = (look: Look, seed: number) => {
  const scene = { ...wide, ...look }
  return frame(scene, towers(scene, seed))
}
/**
 * The kinds are read off the signature of room, so a new piece of furniture is accepted here
 * without a second list.
 */
const inside = (look: Look, seed: number, kind: Parameters<typeof room>[2]) => {
  const scene = { ...wide, ...look }
  return frame(scene, room(scene, seed, kind))
}
/**
 * Equal light and dark turn the gradient into one flat colour.
 */
const land: Scene = { width: 200, height: 200, light: '#C4D5B8', dark: '#C4D5B8' }

/** A band behind texts, which stand on its left half. */
const band = (width: number, height: number, look: Look, seed: number) => {
  // The first tower may begin up to one unit left of the middle: at 343 × 130 that is between 148
  // and 171.5.
  const scene = { width, height, ...look }
  return frame(scene, towers(scene, seed, .5))
}

/** The same without a ground, which the page gives in the colours of the theme; its first card stands before it. */
const skyline = (width: number, height: number, seed: number) => (
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">`
  + `<g opacity=".8">${towers({ width, height, light: '', dark: 'rgba(90,66,34,.2)' }, seed, .5, false)}</g></svg>\n`
)

/**
 * Uses body and line and draws no solid part; a missing line becomes an empty path. The stroke
 * grows with the scale, so 1.1 becomes 4.4 at scale 4.
 */
const drawn = ({ body, line = '' }: Drawing, x: number, y: number, scale: number, soft: string) => (
  `<g transform="translate(${x} ${y}) scale(${scale})" fill="none" stroke="#fff" stroke-width="1.1"`
  + ` stroke-linecap="round" stroke-linejoin="round"><path d="${body}" fill="${soft}"/><path d="${line}"/></g>`
)

/** A picture for the whole screen: one drawing, one promise. */
const poster = (look: Look, seed: number, icon: Drawing, title: string, promise: string) => {
  const scene = { width: 375, height: 812, ...look }
  const text = (y: number, size: number, weight: number, content: string) => (
    `<text x="187.5" y="${y}" text-anchor="middle" font-family="Noto Sans CJK SC" font-size="${size}"`
    + ` font-weight="${weight}" fill="#4B3820">${content}</text>`
  )
  // The inner SVG puts the towers at the foot, as 512 + 300 = 812. The icon is 24 × 4 = 96 wide,
  // so its corner at 139.5, 214 centres it on the discs at 187.5, 262. Given a string, replace
  // changes the first match alone, here the stroke of the group, so that has to stay the first
  // #fff in what drawn returns.
  return frame(scene, `<svg y="512" width="375" height="300">${towers({ ...scene, height: 300 }, seed)}</svg>`
    + '<circle cx="187.5" cy="262" r="104" fill="#fff" fill-opacity=".35"/><circle cx="187.5" cy="262" r="78" fill="#fff" fill-opacity=".5"/>'
    + drawn(icon, 139.5, 214, 4, look.dark).replace('#fff', '#8A6A42')
    + text(430, 32, 700, title) + text(468, 16, 400, promise))
}

/** Everything that would be a photograph, by path. */
export const views: Record<string, string> = {
  'images/apartment/apartment.png': view(sand, 3),
  'images/apartment/apartment2.jpg': inside(sand, 5, 'bed'),
  'images/apartment/apartment3.jpg': inside(blue, 8, 'sofa'),
  'images/apartment/apartment6.png': inside(green, 2, 'desk'),
  'images/apartment/apartment8.png': view(green, 11),
  'images/apartment/bindingRoom.jpg': view(blue, 6),
  'images/apartment/bindingRoom1.png': inside(rose, 9, 'sofa'),
  'images/bonded/apartment.jpg': view(blue, 14),
  'images/bonded/apartment1.jpg': view(sand, 17),
  'img/home/gym.jpeg': inside(blue, 4, 'gym'),
  ...Object.fromEntries([sand, blue, rose, green, dusk].map((look, index) => [
    `images/login/${['one', 'two', 'three', 'four', 'five'][index]}.png`, view(look, 21 + index),
  ])),
  ...Object.fromEntries([1, 2, 3, 4, 5, 6, 7, 8, 9].map(number => [
    `images/address-navigation/0${number}.png`, frame(land, plot(land, number)),
  ])),
  'images/login/login_header-bg.png': skyline(375, 170, 31),
  'images/passage/pass_background.png': skyline(375, 180, 34),
  'images/passage/slogan.png': band(343, 130, sand, 38),
  'images/replace-home-tabbars/home/fine-food2.png': frame({ width: 375, height: 160, ...rose }, (
    drawn(menu.canteen, 232, 22, 5, 'rgba(255,255,255,.3)') + drawn(menu.coffee, 150, 62, 3, 'rgba(255,255,255,.3)')
    + drawn(menu['hong-kong'], 22, 14, 3.6, 'rgba(255,255,255,.3)')
  )),
  'images/replace-home-tabbars/senior_img_one.jpg': poster(sand, 41, icons.gift, '敬请期待', '更多精彩正在筹备中'),
  '../hybrid/html/imgs/advertise.jpg': poster(sand, 43, icons.building, '智慧园区', '每一天，都从容一点'),
}
