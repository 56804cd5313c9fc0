import { numberOf } from './ids'

/** Width and height by use. */
const sizes = {
  banner: [686, 296],
  /** with the name written on it; after the first blank comes a second line */
  poster: [686, 266],
  cover: [400, 300],
  square: [360, 360],
  tall: [750, 1334],
  face: [200, 200],
  logo: [200, 200],
} as const

export type PictureKind = keyof typeof sizes

const colours = [
  ['#F3DFC1', '#D9B88A'],
  ['#D6E4EC', '#9DBCCD'],
  ['#F4DCD2', '#DBA894'],
  ['#D9E8DD', '#9CC1A9'],
  ['#E5E0EE', '#B3A8CC'],
]

/** Nothing that an address, a style or a list of paths would stumble over. */
const pathName = (name: string) => name.replace(/[^\p{L}\p{N}]+/gu, '-')

/** The path of a picture that is drawn from a name when somebody looks at it. */
export const picturePath = (name: string, kind: PictureKind = 'cover') => `picture/${kind}/${pathName(name)}.svg`

/** The same as the stored text of a record's picture field; several names give several pictures. */
export const picture = (names: string | string[], kind: PictureKind = 'cover') =>
  JSON.stringify([names].flat().map(name => ({ url: picturePath(name, kind), name, suffix: 'svg' })))

/** The path of a video; all names show the same short film. */
export const videoPath = (name: string) => `video/${pathName(name)}.webm`

/** The same as the stored text of a record's video field. */
export const video = (name: string) =>
  JSON.stringify([{ url: videoPath(name), name, suffix: 'webm', type: 'video', thumbUrl: picturePath(name) }])

export const isPictureKind = (kind: string): kind is PictureKind => Object.hasOwn(sizes, kind)

export function drawPicture(kind: PictureKind, name: string) {
  const [width, height] = sizes[kind]
  const seed = numberOf(name)
  const [light, dark] = colours[seed % colours.length]
  const draw = kind === 'face' ? face : kind === 'logo' ? logo : kind === 'poster' ? poster : scene(seed)
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">` +
    `<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${dark}"/>` +
    `</linearGradient></defs><rect width="${width}" height="${height}" fill="url(#g)"/>` +
    `${draw({ width, height, seed, dark, name })}</svg>`
  )
}

interface Sheet {
  width: number
  height: number
  seed: number
  dark: string
  name: string
}

/** A number between two bounds, always the same for one picture. */
const pick = (seed: number, step: number, from: number, to: number) =>
  from + ((Math.floor(seed / (step * 13 + 1)) % 97) / 96) * (to - from)

const sun = ({ width, height, seed }: Sheet) =>
  `<circle cx="${width * pick(seed, 9, 0.72, 0.86)}" cy="${height * 0.25}" r="${Math.min(width, height) * 0.1}" ` +
  'fill="#fff" opacity=".75"/>'

const scenes = [
  function buildings(sheet: Sheet) {
    const { width, height, seed } = sheet
    const towers = [0.12, 0.29, 0.5, 0.66].map((left, index) => {
      const top = height * pick(seed, index, 0.2, 0.55)
      return `<rect x="${width * left}" y="${top}" width="${width * 0.14}" height="${height}" rx="${width * 0.012}"/>`
    })
    return `<g fill="#fff" opacity=".5">${towers.join('')}</g>${sun(sheet)}`
  },
  function waves(sheet: Sheet) {
    const { width, height, seed } = sheet
    const wave = (y: number) =>
      `<path d="M0 ${height * y}Q${width / 4} ${height * (y - pick(seed, 2, 0.25, 0.4))} ` +
      `${width / 2} ${height * (y - 0.05)}T${width} ${height * (y - 0.25)}"/>`
    return (
      `<g fill="none" stroke="#fff" stroke-width="${height * 0.055}" opacity=".6">` +
      `${wave(0.8)}${wave(0.98)}</g>${sun(sheet)}`
    )
  },
  function ring({ width, height, seed, dark }: Sheet) {
    const radius = Math.min(width, height) * 0.3
    const middle = `cx="${width * pick(seed, 3, 0.4, 0.6)}" cy="${height * 0.54}"`
    return (
      `<circle ${middle} r="${radius}" fill="#fff" opacity=".5"/>` +
      `<circle ${middle} r="${radius * 0.55}" fill="${dark}" opacity=".6"/>`
    )
  },
  function hills(sheet: Sheet) {
    const { width, height, seed } = sheet
    const hill = (middle: number, top: number, opacity: number) =>
      `<path d="M${width * (middle - 0.42)} ${height}L${width * middle} ${height * top}L${width * (middle + 0.42)} ` +
      `${height}z" stroke="#fff" stroke-width="${height * 0.05}" stroke-linejoin="round" opacity="${opacity}"/>`
    return (
      `<g fill="#fff">${hill(pick(seed, 1, 0.25, 0.35), 0.42, 0.4)}${hill(pick(seed, 4, 0.6, 0.72), 0.55, 0.5)}</g>` +
      sun(sheet)
    )
  },
  function leaves({ width, height, seed }: Sheet) {
    const size = Math.min(width, height) * 0.34
    const [x, y] = [width * pick(seed, 5, 0.42, 0.58), height * 0.92]
    const leaf = (angle: number) =>
      `<path transform="rotate(${angle} ${x} ${y})" ` +
      `d="M${x} ${y}q${-size * 0.6} ${-size} 0 ${-size * 2}q${size * 0.6} ${size} 0 ${size * 2}z"/>`
    return `<g fill="#fff" opacity=".42">${[-48, -16, 16, 48].map(leaf).join('')}</g>`
  },
]

const scene = (seed: number) => scenes[Math.floor(seed / 7) % scenes.length]

function poster({ width, height, name, ...rest }: Sheet) {
  const [title, ...line] = name.split('-')
  const half = { ...rest, name, height, width: width * 0.5 }
  return (
    `<g transform="translate(${width * 0.5})">${scenes[[0, 2, 4][half.seed % 3]](half)}</g>` +
    '<g font-family="PingFang SC,Noto Sans CJK SC,sans-serif" fill="#4b3820">' +
    `<text x="36" y="84" font-size="38" font-weight="600">${escapeText(title)}</text>` +
    `<text x="36" y="126" font-size="25" opacity=".8">${escapeText(line.join(' '))}</text></g>`
  )
}

function face({ width, seed, dark }: Sheet) {
  const unit = width / 100
  const hair = [
    'M30 44a20 20 0 0 1 40 0q-20-12-40 0z',
    'M28 58V42a22 22 0 0 1 44 0v16q-5-16-10-20-14 6-27 4-4 6-7 16z',
  ][seed % 2]
  return (
    `<g transform="scale(${unit})"><path d="M14 104c2-24 16-34 36-34s34 10 36 34z" fill="#fff" opacity=".8"/>` +
    `<circle cx="50" cy="45" r="19" fill="#fff" opacity=".92"/><path d="${hair}" fill="${dark}"/></g>`
  )
}

const escapeText = (text: string) => text.replace(/[<>&"]/g, sign => `&#${sign.charCodeAt(0)};`)

const logo = ({ width, dark, name }: Sheet) =>
  `<circle cx="${width / 2}" cy="${width / 2}" r="${width * 0.34}" fill="#fff" opacity=".85"/>` +
  `<text x="50%" y="50%" dy=".36em" text-anchor="middle" font-family="PingFang SC,Noto Sans CJK SC,sans-serif" ` +
  `font-size="${width * 0.32}" font-weight="600" fill="${dark}">${escapeText([...name][0] ?? '')}</text>`
