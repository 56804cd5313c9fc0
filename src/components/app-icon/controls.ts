/*
 * Holds icons as SVG path data on the 24 × 24 grid of `Drawing`, sorted into outlined, softly
 * filled and fully filled parts. Paths can be joined with `+`, because each piece starts with its
 * own absolute `M`: the `grid` icon joins three boxes this way. Shapes that occur in an outlined
 * and a filled icon are constants, so both keep the same outline. `satisfies` checks each entry
 * but keeps the exact keys, from which `IconName` is derived, so renaming a key changes that type
 * too.
 */
import { box, circle, type Drawing } from './shapes'

/**
 * Three quarters of a circle and more, of radius 7.5 around (12, 12), drawn clockwise from the
 * right to (17.2, 6.6), and then the arrowhead in the gap. `history` spells out the mirror image
 * of this path, so a change of the ring has to be made there as well.
 */
const arrowRing = 'M19.5 12a7.5 7.5 0 1 1-2.3-5.4M19.5 4v3.6h-3.6'
/**
 * Only the first point is absolute, so changing it moves the whole star. The steps lead to 20.2 on
 * the right and 3.8 on the left, which keeps the star centred on x = 12.
 */
const star = 'M12 3.8l2.5 5.2 5.7.8-4.1 4 1 5.7-5.1-2.7-5.1 2.7 1-5.7-4.1-4 5.7-.8z'
/**
 * Capital letters take absolute points and small ones take steps, so moving the heart means
 * changing `M`, `C` and `A` alike. The last curve ends where the path began: 7 + 2.2 + 10.6 =
 * 19.8.
 */
const heart = 'M12 19.8C6.3 15.9 3.5 12.7 3.5 9.2A4.5 4.5 0 0 1 12 7a4.5 4.5 0 0 1 8.5 2.2c0 3.5-2.8 6.7-8.5 10.6z'
/**
 * The hand without its cuff. `H8z` closes it with a straight left edge at x = 8, from 19.3 up to
 * 10.3, where the cuff joins.
 */
const thumb = 'M8 10.3l3.4-6.3a2 2 0 0 1 2.7 2.3l-.7 3.2h4.6a1.9 1.9 0 0 1 1.9 2.3l-1.3 6a1.9 1.9 0 0 1-1.9 1.5H8z'
/**
 * Left open at x = 8, so that the edge shared with the hand is not drawn twice. It has to end at
 * the hand's lower corner: 10.3 + 9 = 19.3. It is apart from the hand because `thumb-filled` fills
 * the hand fully, but the cuff only softly.
 */
const thumbCuff = 'M8 10.3H4.3v9H8'

/** Icons that any page may need: for buttons, bars, lists and forms, and for states such as success. */
export const controls = {
  home: {
    body: 'M4 10.8l8-6.5 8 6.5v8.7a.8.8 0 0 1-.8.8H4.8a.8.8 0 0 1-.8-.8z',
    line: 'M9.5 20v-5.5h5V20',
  },
  grid: {
    body: box(4, 4, 6.5, 6.5, 1.6),
    line: box(13.5, 4, 6.5, 6.5, 1.6) + box(4, 13.5, 6.5, 6.5, 1.6) + box(13.5, 13.5, 6.5, 6.5, 1.6),
  },
  scan: {
    line:
      'M4 9V5.5A1.5 1.5 0 0 1 5.5 4H9M15 4h3.5A1.5 1.5 0 0 1 20 5.5V9M20 15v3.5a1.5 1.5 0 0 1-1.5 1.5H15' +
      'M9 20H5.5A1.5 1.5 0 0 1 4 18.5V15M4 12h16',
  },
  compass: { body: 'M15.3 8.7l-1.9 4.7-4.7 1.9 1.9-4.7z', line: circle(12, 12, 8.2) },
  user: { body: circle(12, 8.2, 3.8), line: 'M4.8 20c.5-4 3.4-6.3 7.2-6.3s6.7 2.3 7.2 6.3' },
  back: { line: 'M14.5 5l-7 7 7 7' },
  'chevron-right': { line: 'M9.5 5.5l6.5 6.5-6.5 6.5' },
  'chevron-down': { line: 'M6 9.5l6 6 6-6' },
  'chevron-up': { line: 'M6 14.5l6-6 6 6' },
  close: { line: 'M6.5 6.5l11 11M17.5 6.5l-11 11' },
  plus: { line: 'M12 5v14M5 12h14' },
  minus: { line: 'M5 12h14' },
  check: { line: 'M5 12.8l4.6 4.6L19.3 7.2' },
  'check-circle': { body: circle(12, 12, 8.2), line: 'M8.2 12.3l2.7 2.7 5-5.4' },
  'close-circle': { body: circle(12, 12, 8.2), line: 'M9.3 9.3l5.4 5.4M14.7 9.3l-5.4 5.4' },
  warning: {
    body: 'M10.7 4.9L3.7 17.3A1.5 1.5 0 0 0 5 19.5h14a1.5 1.5 0 0 0 1.3-2.2L13.3 4.9a1.5 1.5 0 0 0-2.6 0z',
    line: 'M12 9.5v4M12 16.4v.1',
  },
  info: { body: circle(12, 12, 8.2), line: 'M12 11.3v4.7M12 8v.1' },
  help: {
    body: circle(12, 12, 8.2),
    line: 'M9.6 9.7a2.4 2.4 0 1 1 3.6 2.1c-.8.5-1.2.9-1.2 1.7M12 16.2v.1',
  },
  search: { body: circle(10.8, 10.8, 6.3), line: 'M15.4 15.4l4.6 4.6' },
  more: { solid: circle(5.5, 12, 1.5) + circle(12, 12, 1.5) + circle(18.5, 12, 1.5) },
  list: { line: 'M9.5 7h10M9.5 12h10M9.5 17h10M5 7h.01M5 12h.01M5 17h.01' },
  menu: { line: 'M4.5 7h15M4.5 12h15M4.5 17h15' },
  filter: { body: 'M4.5 5h15l-5.7 7v5.4l-3.6 1.8V12z' },
  sort: { line: 'M8 5v14M4.5 15.5L8 19l3.5-3.5M16 19V5M12.5 8.5L16 5l3.5 3.5' },
  swap: { line: 'M4.5 9h15l-4-4M19.5 15h-15l4 4' },
  refresh: { line: arrowRing },
  history: { line: 'M4.5 12a7.5 7.5 0 1 0 2.3-5.4M4.5 4v3.6h3.6M12 8v4.2l2.8 1.7' },
  download: { line: 'M12 4v11M7.5 10.7l4.5 4.5 4.5-4.5M4.5 19.5h15' },
  upload: { line: 'M12 15.5v-11M7.5 9L12 4.5 16.5 9M4.5 19.5h15' },
  top: { line: 'M5 4.5h14M12 20V8.5M6.8 13.5L12 8.3l5.2 5.2' },
  share: {
    body: circle(6.6, 12, 2.4),
    line: circle(17, 6, 2.4) + circle(17, 18, 2.4) + 'M8.7 10.8l6.2-3.6M8.7 13.2l6.2 3.6',
  },
  link: {
    line:
      'M10.2 13.8a3.9 3.9 0 0 0 5.5 0l3.2-3.2a3.9 3.9 0 0 0-5.5-5.5l-1.2 1.2' +
      'M13.8 10.2a3.9 3.9 0 0 0-5.5 0l-3.2 3.2a3.9 3.9 0 0 0 5.5 5.5l1.2-1.2',
  },
  copy: {
    body: box(8.5, 8.5, 11.5, 11.5, 1.8),
    line: 'M15.5 8.5V5.8A1.8 1.8 0 0 0 13.7 4H5.8A1.8 1.8 0 0 0 4 5.8v7.9a1.8 1.8 0 0 0 1.8 1.8h2.7',
  },
  send: { body: 'M20 4L3.8 10.2l6.4 3.6 3.6 6.4z', line: 'M20 4l-9.8 9.8' },
  edit: {
    body: 'M5 15.5L15.6 4.9a1.8 1.8 0 0 1 2.6 0l.9.9a1.8 1.8 0 0 1 0 2.6L8.5 19H5z',
    line: 'M13.6 6.9l3.5 3.5M13.5 19.5h6',
  },
  trash: {
    body: 'M6 7.2l.8 11.4a1.5 1.5 0 0 0 1.5 1.4h7.4a1.5 1.5 0 0 0 1.5-1.4L18 7.2z',
    line: 'M4 7.2h16M9 7V5.2A1.2 1.2 0 0 1 10.2 4h3.6A1.2 1.2 0 0 1 15 5.2V7M10.2 11v5M13.8 11v5',
  },
  logout: {
    line: 'M13.5 4.5h-7A1.5 1.5 0 0 0 5 6v12a1.5 1.5 0 0 0 1.5 1.5h7M10 12h10M16.3 8.3L20 12l-3.7 3.7',
  },
  eye: {
    body: circle(12, 12, 2.8),
    line: 'M3 12c2.2-3.9 5.2-5.9 9-5.9s6.8 2 9 5.9c-2.2 3.9-5.2 5.9-9 5.9S5.2 15.9 3 12z',
  },
  'eye-off': { line: 'M3.5 9.8c2.2 3 5 4.5 8.5 4.5s6.3-1.5 8.5-4.5M12 14.5v3.2M7.2 13.3l-1.7 2.7M16.8 13.3l1.7 2.7' },
  lock: { body: box(5, 10.5, 14, 9.5, 1.8), line: 'M8 10.5V8a4 4 0 0 1 8 0v2.5M12 14v2.4' },
  star: { body: star },
  'star-filled': { solid: star },
  heart: { body: heart },
  'heart-filled': { solid: heart },
  thumb: { body: thumb, line: thumbCuff },
  'thumb-filled': { body: thumbCuff, solid: thumb },
  play: { body: 'M8 5.2l10.5 6.8L8 18.8z' },
  pause: { line: 'M8.5 6v12M15.5 6v12' },
  sound: { body: 'M4 9.6h3.4L12 6v12l-4.6-3.6H4z', line: 'M15 9.3a4 4 0 0 1 0 5.4M17.6 6.8a7.5 7.5 0 0 1 0 10.4' },
  'sound-off': { body: 'M4 9.6h3.4L12 6v12l-4.6-3.6H4z', line: 'M15.5 9.8l4.4 4.4M19.9 9.8l-4.4 4.4' },
  wifi: { line: 'M3.8 9.8a12 12 0 0 1 16.4 0M7.2 13.4a7.2 7.2 0 0 1 9.6 0M12 17.4v.1' },
  'wifi-off': { line: 'M3.8 9.8a12 12 0 0 1 16.4 0M7.2 13.4a7.2 7.2 0 0 1 9.6 0M12 17.4v.1M5 4.5l14 15' },
  settings: {
    body:
      'M9.9 5.9L10.1 3.3L13.9 3.3L14.1 5.9A6.5 6.5 0 0 1 16.3 7.1L18.6 6L20.5 9.3L18.4 10.7' +
      'A6.5 6.5 0 0 1 18.4 13.3L20.5 14.7L18.6 18L16.3 16.9A6.5 6.5 0 0 1 14.1 18.1L13.9 20.7L10.1 20.7L9.9 18.1' +
      'A6.5 6.5 0 0 1 7.7 16.9L5.4 18L3.5 14.7L5.6 13.3A6.5 6.5 0 0 1 5.6 10.7L3.5 9.3L5.4 6L7.7 7.1' +
      'A6.5 6.5 0 0 1 9.9 5.9z',
    line: circle(12, 12, 2.6),
  },
} satisfies Record<string, Drawing>
