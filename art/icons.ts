/*
 * Turns line drawings of a shared icon family into standalone SVG pictures and lists which drawing
 * goes to which path in which colours. Small presets hold the repeated colours, sizes and grounds;
 * entries spread a preset and then override single values, so the order inside an entry matters.
 * An entry has the shape iconSvg takes, which fills in defaults for what is left out. A second
 * list names paths that receive a copy of an existing picture instead of a drawing of their own.
 */
import { icons } from '../src/components/app-icon/icons'
import { circle, type Drawing } from '../src/components/app-icon/shapes'
import menu from './menu/park'

/**
 * The line colour serves strokes and solid parts, soft fills the body, and plate puts a ground
 * behind them. Size is the outer edge of the picture, while round counts in the 24 units of the
 * view box, so 12 turns the plate into a disc whatever the size.
 */
interface Ink { size?: number; line?: string; soft?: string; plate?: string; round?: number }
type IconPicture = Ink & { icon: Drawing }

const brown = '#5B4327'
const gold = '#A87C42'
const cream = '#F7EFE3'

/** A drawing of the icon family as a picture of its own; with a `plate` it stands on a coloured ground. */
export function iconSvg({ icon, size = 24, line = brown, soft = 'rgba(205,167,119,.28)', plate, round = 7 }: IconPicture) {
  // Parts that a drawing lacks are left out, so no path with an undefined d gets into the markup.
  const path = (data: string | undefined, attributes = '') => data ? `<path${attributes} d="${data}"/>` : ''
  // The view box stays at 24, so size scales the strokes along with the shapes. On a plate the
  // drawing shrinks to .6, and 4.8 + 24 × .6 + 4.8 = 24 leaves equal margins. The root's fill of
  // none keeps the line part an outline.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="0 0 24 24" fill="none">`
    + (plate ? `<rect width="24" height="24" rx="${round}" fill="${plate}"/>` : '')
    + `<g stroke="${line}" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round"`
    + (plate ? ' transform="translate(4.8 4.8) scale(.6)">' : '>')
    + path(icon.body, ` fill="${soft}"`) + path(icon.line) + path(icon.solid, ` fill="${line}"`) + '</g></svg>\n'
}

const white: Ink = { line: '#fff', soft: 'rgba(255,255,255,.25)' }
/**
 * Entries spread this first and may then set their own size, as the close signs do with 36 and 24
 * in place of 60.
 */
const onGlass: Ink = { ...white, size: 60, plate: 'rgba(0,0,0,.42)', round: 12 }
/**
 * With round 0 the plate reaches into the corners, so the picture fills its whole square.
 */
const placeholder: Ink = { size: 96, line: '#C3A67B', soft: '#FDFAF5', plate: '#F8F3EB', round: 0 }
/**
 * The sharing entries spread this result and raise the size to 48 afterwards; put before the
 * spread, their size would be lost to the 32 here.
 */
const badge = (icon: Drawing, plate: string): IconPicture => ({ ...white, icon, plate, size: 32, round: 12 })
/**
 * The given colour fills the body and the strokes are white. Body and line are picked one by one,
 * so a solid part of the location drawing would not come along.
 */
const pin = (colour: string, line = icons.location.line): IconPicture => (
  { icon: { body: icons.location.body, line }, size: 34, line: '#fff', soft: colour }
)
/**
 * Replaces the mark inside the pin with a P: a stem from 13.2 up to 7.2, and a bowl of radius 1.8
 * that comes back to the stem at 10.8.
 */
const parkingPin = (colour: string) => pin(colour, 'M10.4 13.2V7.2h2a1.8 1.8 0 0 1 0 3.6h-2')
/**
 * Gives two entries with the same drawing and size, so a tab that becomes active changes its
 * colour and fill while its outline stays in place.
 */
const tab = (path: string, activePath: string, icon: Drawing): Record<string, IconPicture> => ({
  [path]: { icon, size: 28, line: '#909399', soft: 'none' },
  [activePath]: { icon, size: 28, line: gold, soft: 'rgba(168,124,66,.28)' },
})

/**
 * The two heads are the body and take the soft fill; stems and beams are strokes. The stems stand
 * on the right edges of the heads: 7 + 2.6 = 9.6 and 16.6 + 2.6 = 19.2.
 */
const note: Drawing = { body: circle(7, 17.3, 2.6) + circle(16.6, 15.3, 2.6), line: 'M9.6 17.3V6.3l9.6-2v11M9.6 9.8l9.6-2' }

/**
 * The extension in a key has no influence on iconSvg, which returns SVG text for .png names too.
 * Because of the spreads, a path that occurs twice silently keeps the later entry.
 */
export const iconPictures: Record<string, IconPicture> = {
  ...tab('images/tabbar/home.png', 'images/tabbar/homeactive.png', icons.home),
  ...tab('images/tabbar/news.png', 'images/tabbar/newsactive.png', icons.grid),
  ...tab('images/tabbar/scan-normal.png', 'images/tabbar/scan-active.png', icons.scan),
  ...tab('images/tabbar/guanzhu.png', 'images/tabbar/guanzhuactive.png', icons.compass),
  ...tab('images/tabbar/me.png', 'images/tabbar/meactive.png', icons.user),
  ...tab('images/replace-home-tabbars/home.png', 'images/replace-home-tabbars/homeActive.png', icons.home),
  ...tab('images/replace-home-tabbars/circle.png', 'images/replace-home-tabbars/circleActive.png', icons.people),
  ...tab('images/replace-home-tabbars/shopping.png', 'images/replace-home-tabbars/shoppingActive.png', icons.bag),
  ...tab('images/replace-home-tabbars/user.png', 'images/replace-home-tabbars/userActive.png', icons.user),
  ...tab('images/discover/dz.png', 'images/discover/dz-active.png', icons.thumb),
  'images/discover/pl.png': { icon: icons.message, size: 28, line: '#909399', soft: 'none' },
  'images/discover/more.png': { icon: icons.more, size: 28, line: '#909399' },
  'images/tabbar/suspension_music.svg': { icon: note, size: 48, line: gold, plate: '#FFFFFF', round: 0 },

  // Ways in the title bar and over pictures
  'images/home/locatio_change.png': { icon: icons.location },
  'images/home/msg.png': { icon: icons.bell },
  'images/home/scan.png': { icon: icons.scan },
  'images/home/site_home.svg': { icon: icons.home, soft: 'none' },
  'images/qr_code.png': { ...white, icon: icons.qr },
  'images/close.png': { icon: icons['close-circle'], size: 36, line: '#fff', soft: 'none' },
  'images/common/icon_close.png': { ...onGlass, icon: icons.close, size: 36 },
  'images/common/video_play.png': { ...onGlass, icon: icons.play },
  'images/common/image_play.png': { ...onGlass, icon: icons.play },
  'images/step_icon_active.png': { ...white, icon: icons.check, plate: '#CDA777', round: 12 },
  'images/step_icon_inactive.png': { ...white, icon: icons.check, plate: '#E3D9CA', round: 12 },
  'pentagram.png': { icon: icons.star, line: '#CDA777', soft: '#CDA777' },

  // Uploads
  'reserve-room/icon_upload.png': { icon: icons.camera, size: 32, line: '#B79D78' },
  'reserve-room/icon_close.png': { ...onGlass, icon: icons.close, size: 24 },
  'reserve-room/icon_image.png': { icon: icons.image, size: 40 },
  'reserve-room/icon_video.png': { icon: icons.video, size: 40 },
  'reserve-room/icon_file.png': { icon: icons.file, size: 40 },

  // What stands in for a missing picture
  'default_menu_icon.png': { icon: icons.grid, size: 48, line: '#CBB592' },
  'enterprise-logo.png': { ...placeholder, icon: icons.building },
  'images/discover/enterprise_default_img.png': { ...placeholder, icon: icons.building },
  'images/enterprise/goods-select.png': { ...placeholder, icon: icons.package },
  'special-img/invoice-mall.png': { ...placeholder, icon: icons.bag },

  // Paying and sharing
  'images/alipay.png': badge(icons.wallet, '#3C84E8'),
  'images/wechat-pay.png': badge(icons.coin, '#3FAE6A'),
  'sharemenu/wechatfriend.png': { ...badge(menu.moment, '#3FAE6A'), size: 48 },
  'sharemenu/wechatmoments.png': { ...badge(icons.compass, '#E0A33E'), size: 48 },
  'sharemenu/baocuntupian.png': { ...badge(icons.download, '#6E93C4'), size: 48 },
  'special-img/t1.png': { icon: icons.package, size: 28 },
  'special-img/t3.png': { icon: icons.coin, size: 28 },
  'special-img/qudaohang.svg': { icon: icons.navigate, line: gold },
  'special-img/around_park.png': { icon: menu.around, size: 48, plate: cream },

  // The four panels of the home tab
  'images/replace-home-tabbars/home/bg_icon_hk.png': { icon: menu['hong-kong'], size: 32, line: '#5E7EE2', soft: '#fff' },
  'images/replace-home-tabbars/home/bg_icon_news.png': { icon: icons.video, size: 32, line: '#B6735E', soft: '#fff' },
  'images/replace-home-tabbars/home/around.png': { icon: menu.canteen, size: 32, line: '#EB6055', soft: '#FFDDD9' },
  'images/replace-home-tabbars/home/bg_icon_safety.png': { icon: icons.shield, size: 32, line: '#548591', soft: '#fff' },

  // On maps
  'images/address-navigation/dizhi.png': pin('#C2874A'),
  'images/parkMap/P.png': parkingPin('#4F86C6'),
  'images/parking_green.png': parkingPin('#5FBF68'),
  'images/parking_yellow.png': parkingPin('#D3A560'),
  'images/parking_red.png': parkingPin('#CB6565'),
}

/**
 * Held once because two names below share it. It leads out to art/pictures, whereas a source such
 * as sharemenu/wechatfriend.png is itself a path in the table above, so that picture has to exist
 * before it can be copied.
 */
const withoutPicture = '../../art/pictures/without_img.png.svg'

/** Each picture on the right is also saved under the name on the left. */
export const copies: Record<string, string> = {
  'without_img.svg': withoutPicture,
  'default-icon.svg': withoutPicture,
  'loading_fail.svg': '../../art/pictures/loading_fail.png.svg',
  'avatar.png': 'images/home/default-head.png',
  'app-plus/sharemenu/wechatfriend.png': 'sharemenu/wechatfriend.png',
  'app-plus/sharemenu/wechatmoments.png': 'sharemenu/wechatmoments.png',
}
