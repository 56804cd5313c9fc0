import { drawingsLike, findDrawing } from './drawings'
import { numberOf } from './ids'
import { drawScene, type Stage } from './scenes'

const sizes = {
  banner: [686, 296],
  poster: [686, 266],
  cover: [400, 300],
  square: [360, 360],
  portrait: [360, 480],
  /** Fills a phone's screen, with a text below the drawings. */
  screen: [750, 1624],
  face: [200, 200],
  logo: [200, 200],
} as const

type PictureKind = keyof typeof sizes
type KindWithText = 'poster' | 'screen'
type PlainKind = Exclude<PictureKind, KindWithText>

const colours = [
  ['#FAEBD3', '#EBCD9F'],
  ['#E3EEF5', '#B7D2E2'],
  ['#FBE7DE', '#EDC0AE'],
  ['#E4F1E6', '#B5D6BE'],
  ['#EEEAF6', '#CAC1E1'],
]

/**
 * Replaces all characters but letters, digits and "-" by "_". A "?" would cut off the picture's address, and a ","
 * would split the path in a field that holds several paths.
 */
const pathName = (name: string) => name.trim().replace(/[^\p{L}\p{N}-]+/gu, '_')

const thingsOf = (subject: string) => subject.split('_').filter(word => !/^\d+$/.test(word))

function checked(subject: string) {
  const things = thingsOf(pathName(subject))
  if (!things.length || things.length > 3) throw new Error(`A picture shows one to three things, not "${subject}"`)
  for (const name of things.filter(one => !findDrawing(one))) {
    const similar = name.split('-').flatMap(word => drawingsLike(word).slice(0, 8))
    throw new Error(`There is no drawing "${name}". Similar: ${similar.join(', ') || 'none'}. See npm run subjects`)
  }
  return pathName(subject)
}

/**
 * The path of a picture that is drawn on request. `subject` names one to three drawings, the main one first:
 * "hot-beverage croissant". A number at the end varies the picture. For a face or a logo, `subject` names the person or
 * the enterprise.
 */
export const picturePath = (subject: string, kind: PlainKind = 'cover') =>
  `picture/${kind}/${kind === 'face' || kind === 'logo' ? pathName(subject) : checked(subject)}.svg`

const stored = (url: string, name: string) => ({ url, name, suffix: 'svg' })

/**
 * Pictures as JSON text, as a record's picture field stores them: one for each subject. The `kinds` are used in turn.
 */
export const picture = (subjects: string | string[], ...kinds: PlainKind[]) =>
  JSON.stringify(
    [subjects].flat().map((subject, index) => stored(picturePath(subject, kinds[index % kinds.length]), subject)),
  )

const withTexts = (kind: KindWithText) => (subject: string, title: string, line: string) =>
  stored(`picture/${kind}/${checked(subject)}__${pathName(title)}__${pathName(line)}.svg`, title)

/** A picture with two lines of text beside the drawings, as the JSON text of a picture field. */
export const poster = (...texts: Parameters<ReturnType<typeof withTexts>>) =>
  JSON.stringify([withTexts('poster')(...texts)])

/** Pictures that each fill a phone's screen, as the JSON text of a picture field. */
export const screens = (...pages: Parameters<ReturnType<typeof withTexts>>[]) =>
  JSON.stringify(pages.map(texts => withTexts('screen')(...texts)))

/**
 * The path of a video. The names in `art/films.ts` have films of their own; every other name shows the same short film.
 */
export const videoPath = (name: string) => `video/${pathName(name)}.webm`

/**
 * A video as a record's field stores it, as JSON text. The picture shown before it starts is drawn from the subject.
 */
export const video = (subject: string) =>
  JSON.stringify([
    { url: videoPath(subject), name: subject, suffix: 'webm', type: 'video', thumbUrl: picturePath(subject) },
  ])

export const isPictureKind = (kind: string): kind is PictureKind => Object.hasOwn(sizes, kind)

const inSky =
  /^(sun|star|cloud|snowflake|balloon|butterfly|kite|sparkles|airplane)$|moon$|^(musical-note|sun-behind|cloud-with)/

type Sheet = Stage & { name: string }

export function drawPicture(kind: PictureKind, name: string) {
  const [width, height] = sizes[kind]
  const seed = numberOf(name)
  const [light, dark] = colours[seed % colours.length]
  const drawings = thingsOf(name.split('__')[0]).map(thing => ({
    svg: findDrawing(thing) ?? '',
    isInSky: inSky.test(thing),
  }))
  const draw = { face, logo, poster: beside, screen: below }[kind as string] ?? drawScene
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" preserveAspectRatio="xMidYMid slice">` +
    `<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${dark}"/>` +
    `</linearGradient></defs><rect width="${width}" height="${height}" fill="url(#g)"/>` +
    `${draw({ width, height, seed, dark, name, drawings })}</svg>`
  )
}

function textsAt({ name }: Sheet, x: number | string, y: number, size: number, anchor = 'start') {
  const [, title = '', line = ''] = name.split('__').map(text => escapeText(text.replaceAll('_', ' ')))
  return (
    `<g font-family="PingFang SC,Noto Sans CJK SC,sans-serif" fill="#4b3820" text-anchor="${anchor}">` +
    `<text x="${x}" y="${y}" font-size="${size}" font-weight="600">${title}</text>` +
    `<text x="${x}" y="${y + size * 1.1}" font-size="${size * 0.66}" opacity=".8">${line}</text></g>`
  )
}

const beside = (sheet: Sheet) =>
  `<g transform="translate(${sheet.width * 0.42})">${drawScene({ ...sheet, width: sheet.width * 0.6 }, 0)}</g>` +
  textsAt(sheet, 36, 84, 38)

const below = (sheet: Sheet) =>
  drawScene({ ...sheet, height: sheet.height * 0.9 }, 0) + textsAt(sheet, '50%', sheet.height * 0.68, 60, 'middle')

/** Colours for hair and for the letter of a logo: the pale ones of the backgrounds could not be seen on white. */
const inks = ['#B98F55', '#6F9AB3', '#C4866E', '#6FA281', '#8F82B5']

function face({ width, seed }: Sheet) {
  const unit = width / 100
  const hair = [
    'M30 44a20 20 0 0 1 40 0q-20-12-40 0z',
    'M28 58V42a22 22 0 0 1 44 0v16q-5-16-10-20-14 6-27 4-4 6-7 16z',
  ][seed % 2]
  return (
    `<g transform="scale(${unit})"><path d="M14 104c2-24 16-34 36-34s34 10 36 34z" fill="#fff" opacity=".8"/>` +
    `<circle cx="50" cy="45" r="19" fill="#fff" opacity=".92"/><path d="${hair}" fill="${inks[seed % inks.length]}"/></g>`
  )
}

const escapeText = (text: string) => text.replace(/[<>&"]/g, sign => `&#${sign.charCodeAt(0)};`)

const logo = ({ width, seed, name }: Sheet) =>
  `<circle cx="${width / 2}" cy="${width / 2}" r="${width * 0.34}" fill="#fff" opacity=".85"/>` +
  `<text x="50%" y="50%" dy=".36em" text-anchor="middle" font-family="PingFang SC,Noto Sans CJK SC,sans-serif" ` +
  `font-size="${width * 0.32}" font-weight="600" fill="${inks[seed % inks.length]}">${escapeText([...name][0] ?? '')}</text>`
