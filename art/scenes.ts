/** Views of the park where others would pack photographs: towers, rooms and plots from above, drawn from a seed. */

export interface Scene { width: number; height: number; light: string; dark: string }
export type Look = Pick<Scene, 'light' | 'dark'>

/**
 * In a look, light is the top of the sky and dark its foot. Dark also colours the trees and the
 * window bands, so it has to stand out against white towers.
 */
export const sand: Look = { light: '#F6E6CB', dark: '#D9B88A' }
export const blue: Look = { light: '#DCE8EF', dark: '#9DBCCD' }
export const rose: Look = { light: '#F7E3DA', dark: '#DBA894' }
export const green: Look = { light: '#DFECE2', dark: '#9CC1A9' }
export const dusk: Look = { light: '#E9E2EF', dark: '#B5A5C6' }

/**
 * Keeps its state in the captured seed, so equal seeds repeat the same series. For a positive
 * whole seed below 2147483647 the results lie strictly between 0 and 1, and the product stays
 * under 2 ** 53 and thus exact. Seed 0 would give 0 for good.
 */
const chance = (seed: number) => () => (seed = seed * 16807 % 2147483647) / 2147483647
const rect = (x: number, y: number, width: number, height: number, attributes = '', round = 0) => (
  `<rect x="${Math.round(x)}" y="${Math.round(y)}" width="${Math.round(width)}" height="${Math.round(height)}"`
  + `${round ? ` rx="${round}"` : ''} ${attributes}/>`
)
const white = (opacity: number) => `fill="#fff" fill-opacity="${opacity}"`

export const frame = ({ width, height, light, dark }: Scene, content: string) => (
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">`
  + `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></linearGradient>`
  + `${rect(0, 0, width, height, 'fill="url(#sky)"')}${content}</svg>\n`
)

/** Towers from `from` of the width on, with trees before them unless something else covers their feet. */
export function towers({ width, height, dark }: Scene, seed: number, from = 0, hasTrees = true) {
  // The factor pulls small seeds apart: seed 3 gives a first draw of about .186, where 3 alone
  // would give .00002. The order of the draws is part of the picture, so an added or dropped call
  // changes whatever is drawn after it.
  const next = chance(seed * 7919)
  // A low, wide picture is measured by its height, or its towers would come out squat: 343 × 130
  // gives 23.4, while 343 × 192 gives 34.3.
  const unit = Math.min(width, height * 1.8) / 10
  let shapes = ''
  // The faint, taller row comes first so that the stronger, lower one is painted over it.
  for (const [opacity, low, high] of [[.28, .4, .72], [.62, .2, .5]]) {
    // Starts up to one unit early, which varies where the row begins. The step of 1.25 units
    // exceeds the greatest width of 1.15, so a gap remains between neighbours.
    for (let x = width * from - next() * unit; x < width; x += unit * 1.25) {
      const [wide, tall] = [unit * (.7 + next() * .45), height * (low + next() * (high - low))]
      shapes += rect(x, height - tall, wide, tall, white(opacity), 4)
      if (opacity < .5) continue
      // Stops .9 of a unit above the lower edge, where the trees stand. A tower too low for a band
      // gets none.
      for (let y = height - tall + unit * .35; y < height - unit * .9; y += unit * .36) {
        shapes += rect(x + unit * .16, y, wide - unit * .32, unit * .12, `fill="${dark}" fill-opacity=".42"`, 1)
      }
    }
  }
  for (let x = width * from + unit * .4; hasTrees && x < width; x += unit * (.8 + next() * 1.3)) {
    const size = unit * (.24 + next() * .2)
    shapes += `<circle cx="${Math.round(x)}" cy="${Math.round(height - size)}" r="${Math.round(size * 1.3)}" fill="${dark}"/>`
  }
  // The disc comes first in the markup and therefore lies behind the towers.
  return `<circle cx="${width * .8}" cy="${height * .2}" r="${unit * .55}" ${white(.8)}/>${shapes}`
}

/**
 * Coordinates are those of the 343 × 192 room. The floor begins at 150 and legs end around 160; x
 * starts at 172, clear of the window, which ends at 144.
 */
const furniture = {
  bed: rect(176, 92, 10, 66, 'fill="#A9875B"', 4) + rect(180, 122, 138, 26, 'fill="#fff"', 7)
    + rect(190, 108, 38, 18, 'fill="#FBF4E8"', 8) + rect(232, 116, 88, 32, 'fill="#CDA777"', 8)
    + rect(182, 148, 6, 12, 'fill="#A9875B"') + rect(308, 148, 6, 12, 'fill="#A9875B"'),
  sofa: rect(180, 96, 132, 44, 'fill="#fff"', 14) + rect(172, 118, 148, 34, 'fill="#FBF4E8"', 12)
    + rect(196, 104, 30, 28, 'fill="#CDA777"', 7) + rect(186, 150, 5, 10, 'fill="#A9875B"') + rect(300, 150, 5, 10, 'fill="#A9875B"')
    + '<path d="M236 44h52v34h-52z" fill="#fff" fill-opacity=".75"/><path d="M240 74l15-17 10 10 8-7 11 14z" fill="#CDA777"/>',
  desk: rect(176, 112, 146, 7, 'fill="#A9875B"', 3) + rect(186, 119, 5, 42, 'fill="#A9875B"') + rect(306, 119, 5, 42, 'fill="#A9875B"')
    + rect(214, 74, 56, 35, 'fill="#5B4327"', 4) + rect(218, 78, 48, 27, 'fill="#F6E6CB"', 2) + rect(238, 108, 8, 5, 'fill="#5B4327"')
    + rect(282, 100, 10, 12, 'fill="#fff"', 2) + rect(216, 126, 50, 8, 'fill="#fff"', 4) + rect(238, 134, 5, 28, 'fill="#fff"'),
  gym: rect(176, 148, 92, 9, 'fill="#5B4327"', 4) + '<path d="M256 150l14-66h-22" fill="none" stroke="#fff" stroke-width="6" stroke-linejoin="round"/>'
    + rect(238, 74, 30, 15, 'fill="#CDA777"', 4) + rect(288, 138, 44, 5, 'fill="#fff"', 2)
    + [[288, 126], [296, 120], [318, 120], [326, 126]].map(([x, y]) => rect(x, y, 6, 2 * (140 - y), 'fill="#5B4327"', 3)).join(''),
}

/** A room with a window over the park; drawn on 343 × 192. */
export const room = (scene: Scene, seed: number, kind: keyof typeof furniture) => (
  `<path d="M0 150h343v42H0z" fill="#8A6A42" fill-opacity=".28"/>`
  + `<svg x="26" y="26" width="118" height="88" viewBox="0 0 118 88">${rect(0, 0, 118, 88, white(.62))}`
  + `${towers({ ...scene, width: 118, height: 88 }, seed)}</svg>`
  + `<path d="M26 26h118v88H26zM85 26v88" fill="none" stroke="#fff" stroke-width="5"/>`
  + `<path d="M252 0v22" stroke="#8A6A42" stroke-opacity=".6" stroke-width="2"/><path d="M238 34a14 14 0 0 1 28 0z" fill="#fff"/>`
  + `<path d="M150 158h16l-3 20h-10z" fill="#fff"/><path d="M158 158c-16-8-16-26-10-34 8 6 10 18 10 34 0-16 4-30 14-34 4 12 0 28-14 34z" fill="#7FA98C"/>`
  + furniture[kind]
)

/** A plot of building land from above, between roads and roofs; square. */
export function plot({ width }: Scene, seed: number) {
  const next = chance(seed * 104729)
  const roofs = ['#F2E8D8', '#DCCBAE', '#CBD6DA', '#E6D3C6']
  let shapes = ''
  // Cells of 60 units run from -60 to 360, beyond the 300 of the drawing, because a turn of up to
  // 25 degrees would otherwise bring bare corners into view.
  for (let x = -1; x < 6; x++) {
    for (let y = -1; y < 6; y++) {
      // The four middle cells, from 120 to 240, stay free for the marked plot.
      const isPlot = (x === 2 || x === 3) && (y === 2 || y === 3)
      if (isPlot || next() < .2) continue
      const [left, top, wide, tall] = [x * 60 + 8, y * 60 + 8, 24 + next() * 20, 24 + next() * 20]
      // The shadow, 4 units to the right and down, has to precede its roof to lie beneath it.
      shapes += rect(left + 4, top + 4, wide, tall, 'fill="#5B6B50" fill-opacity=".28"')
        + rect(left, top, wide, tall, `fill="${roofs[Math.floor(next() * 4)]}"`)
    }
  }
  // With a stroke of 14 the inner edges of the roads lie at 121 and 239. The plot starts at 124,
  // 126 and reaches at most 238 to the right and down.
  const roads = 'M-90 114h520M-90 246h520M112-90v520M246-90v520'
  // Scales the 300 units to the width, so 200 gives two thirds, and turns everything about the
  // middle.
  return `<g transform="scale(${width / 300}) rotate(${Math.round(next() * 50 - 25)} 150 150)">`
    + `<path d="${roads}" stroke="#F5F1E8" stroke-width="14"/><path d="${roads}" stroke="#CFC6B4" stroke-dasharray="7 8"/>${shapes}`
    + `<path d="M124 126h${Math.round(80 + next() * 28)}l6 ${Math.round(70 + next() * 36)}-${Math.round(84 + next() * 20)} 6z"`
    + ' fill="#E7CF9F" stroke="#D8574C" stroke-width="3" stroke-dasharray="8 5" stroke-linejoin="round"/></g>'
}
