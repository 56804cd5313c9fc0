import { createRequire } from 'node:module'

interface DrawingSet {
  icons: Record<string, { body: string } | undefined>
  aliases: Record<string, { parent: string } | undefined>
}

const { icons, aliases } = createRequire(import.meta.url)('@iconify-json/fluent-emoji-flat/icons.json') as DrawingSet

/** The SVG elements of a drawing, which is 32 units wide and high; undefined if there is no drawing with this name. */
export const findDrawing = (name: string) => icons[aliases[name]?.parent ?? name]?.body

/** The names of the drawings that contain `word`, without those that differ only in the colour of the skin. */
export const drawingsLike = (word: string) =>
  Object.keys(icons).filter(name => name.includes(word) && !/-(light|medium|dark)$/.test(name))
