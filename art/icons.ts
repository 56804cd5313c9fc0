import { icons } from '../src/components/app-icon/icons'
import type { Drawing } from '../src/components/app-icon/shapes'

interface Ink { size?: number, line?: string, soft?: string, plate?: string, round?: number }
export type IconPicture = Ink & { icon: Drawing }

const soft = 'rgba(205,167,119,.28)'

/** A drawing of the icon family as a picture of its own; with a `plate` it stands on a coloured ground. */
export function iconSvg({ icon, size = 24, line = '#5B4327', soft: fill = soft, plate, round = 7 }: IconPicture) {
  const path = (data: string | undefined, attributes = '') => data ? `<path${attributes} d="${data}"/>` : ''
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="0 0 24 24" fill="none">`
    + (plate ? `<rect width="24" height="24" rx="${round}" fill="${plate}"/>` : '')
    + `<g stroke="${line}" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round"`
    + (plate ? ' transform="translate(4.8 4.8) scale(.6)">' : '>')
    + path(icon.body, ` fill="${fill}"`) + path(icon.line) + path(icon.solid, ` fill="${line}"`) + '</g></svg>\n'
}

const tab = (path: string, activePath: string, icon: Drawing): Record<string, IconPicture> => ({
  [path]: { icon, size: 28, line: '#909399', soft: 'none' },
  [activePath]: { icon, size: 28, line: '#A87C42', soft: '#F4E4CC' },
})

export const iconPictures: Record<string, IconPicture> = {
  'default_menu_icon.png': { icon: icons.grid, size: 48, line: '#CBB592' },
  ...tab('images/tabbar/home.png', 'images/tabbar/homeactive.png', icons.home),
  ...tab('images/tabbar/news.png', 'images/tabbar/newsactive.png', icons.grid),
  ...tab('images/tabbar/scan-normal.png', 'images/tabbar/scan-active.png', icons.scan),
  ...tab('images/tabbar/guanzhu.png', 'images/tabbar/guanzhuactive.png', icons.compass),
  ...tab('images/tabbar/me.png', 'images/tabbar/meactive.png', icons.user),
}
