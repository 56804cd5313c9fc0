export interface Stage {
  width: number
  height: number
  seed: number
  /** The darker of the background's two colours. */
  dark: string
  /** The main drawing first, then up to two smaller ones. */
  drawings: { svg: string; isInSky: boolean }[]
}

/**
 * Where the main drawing goes: its centre, its size, and the floor that it stands on. It is small enough to stay whole
 * where a page crops the picture.
 */
function spot({ width, height }: Stage) {
  const size = Math.min(width * (height < width ? 0.37 : 0.52), height * 0.56)
  const y = height * (height > width ? 0.44 : 0.5)
  return { x: width / 2, y, size, floor: y + size * 0.46 }
}

/**
 * The greatest distance of the smaller drawings from the centre. It keeps them whole where a page crops a cover picture
 * to a square.
 */
const reachOf = ({ width, height }: Stage) => width * (height < width ? 0.26 : 0.3)

const thing = (index: number, x: number, y: number, size: number, tilt = 0) =>
  `<use href="#thing${index}" ` +
  `transform="translate(${x} ${y}) rotate(${tilt}) scale(${size / 32}) translate(-16 -16)"/>`

const circle = (x: number, y: number, radius: number, opacity: number, fill = '#fff') =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}" opacity="${opacity}"/>`

const sparkle = (x: number, y: number, size: number) =>
  `<path transform="translate(${x} ${y}) scale(${size})" d="M0-1Q0 0 1 0 0 0 0 1 0 0-1 0 0 0 0-1z" fill="#fff"/>`

/** 1 or -1: mirrors what a scene places to the left and right. The same picture always gets the same number. */
const sideOf = ({ seed }: Stage) => (Math.floor(seed / 11) % 2 ? 1 : -1)

/**
 * Puts the main drawing on the floor, with the smaller ones to its left and right. A smaller one with `isInSky` hangs
 * in the air.
 */
function standing(stage: Stage) {
  const { x, size, floor } = spot(stage)
  const side = sideOf(stage)
  const reach = Math.min(size * 0.86, reachOf(stage))
  const middle = stage.drawings.length === 2 ? x - side * reach * 0.3 : x
  const stand = (index: number, at: number, big: number) =>
    `<ellipse cx="${at}" cy="${floor}" rx="${big * 0.4}" ry="${big * 0.055}" fill="#4b3820" opacity=".1"/>` +
    thing(index, at, floor - big * 0.44, big)
  const company = stage.drawings.slice(1).map(({ isInSky }, index) => {
    const at = middle + (index ? -side : side) * reach
    return isInSky ? thing(index + 1, at, floor - size * 0.85, size * 0.4) : stand(index + 1, at, size * 0.56)
  })
  return company.join('') + stand(0, middle, size)
}

function sparkles(stage: Stage) {
  const { x, y, size } = spot(stage)
  const side = sideOf(stage) * size
  return (
    sparkle(x + side * 0.72, y - size * 0.52, size * 0.085) +
    sparkle(x + side * 0.86, y - size * 0.32, size * 0.045) +
    sparkle(x - side * 0.78, y - size * 0.24, size * 0.055)
  )
}

const scenes: ((stage: Stage) => string)[] = [
  function halo(stage) {
    const { x, y, size } = spot(stage)
    const rings = [1.5, 1.08, 0.72].map((radius, index) => circle(x, y, size * radius, 0.16 + index * 0.13))
    return rings.join('') + sparkles(stage) + standing(stage)
  },
  function arch(stage) {
    const { x, y, size, floor } = spot(stage)
    const [radius, edge] = [size * 0.66, floor - size * 0.1]
    const window = (at: number, opacity: number) =>
      `<path d="M${at - radius} ${edge}V${y - size * 0.08}a${radius} ${radius} 0 0 1 ${radius * 2} 0V${edge}z" ` +
      `fill="#fff" opacity="${opacity}"/>`
    return (
      window(x, 0.55) +
      [-1, 1].map(way => window(x + way * size * 1.5, 0.22)).join('') +
      `<rect y="${edge}" width="100%" height="100%" fill="${stage.dark}"/>` +
      `<rect y="${edge}" width="100%" height="100%" fill="#fff" opacity=".3"/>` +
      standing(stage)
    )
  },
  function hills(stage) {
    const { width, height } = stage
    const { x, y, size, floor } = spot(stage)
    const side = sideOf(stage)
    const hasSun = !stage.drawings.some(({ isInSky }) => isInSky)
    const hill = (top: number, swing: number, opacity: number) =>
      `<path d="M0 ${top}Q${width / 4} ${top - swing} ${x} ${top}T${width} ${top}V${height}H0z" ` +
      `fill="#fff" opacity="${opacity}"/>`
    return (
      (hasSun ? circle(x - side * width * 0.3, y - size * 0.48, size * 0.2, 0.7) : '') +
      hill(floor - size * 0.34, side * size * 0.3, 0.3) +
      hill(floor - size * 0.12, -side * size * 0.16, 0.45) +
      standing(stage)
    )
  },
  function afloat(stage) {
    const { width, height, drawings, dark } = stage
    const { x, y, size } = spot(stage)
    const side = sideOf(stage)
    const [across, up] = [side * Math.min(size * 0.95, reachOf(stage)), size * (height > width ? 0.66 : 0.4)]
    const company = (drawings[1]?.isInSky ? [-1, 1] : [1, -1]).slice(0, drawings.length - 1)
    return (
      circle(x - side * width * 0.46, height * 0.06, size * 0.72, 0.3) +
      circle(x + side * width * 0.46, height * 0.98, size * 0.85, 0.6, dark) +
      circle(x, y, size * 0.68, 0.55) +
      sparkles(stage) +
      company.map((way, index) => thing(index + 1, x + way * across, y + way * up, size * 0.46, way * 12)).join('') +
      thing(0, x, y, size * 0.96)
    )
  },
]

/**
 * Draws one of the `scenes`. Choose scene 0 where the drawings fill only a part of the picture, such as above a text:
 * the backgrounds of the other scenes need the whole picture.
 */
export const drawScene = (stage: Stage, scene = Math.floor(stage.seed / 7) % scenes.length) =>
  `<defs>${stage.drawings.map(({ svg }, index) => `<g id="thing${index}">${svg}</g>`).join('')}</defs>` +
  scenes[scene](stage)
