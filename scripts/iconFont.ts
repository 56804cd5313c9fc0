import { readdirSync, readFileSync } from 'node:fs'
import type { Plugin } from 'postcss'
import subsetFont from 'subset-font'

const sources = [
  ['src', /\.(vue|ts)$/],
  ['sandbox', /\.ts$/],
  ['node_modules/vant/es', /\.mjs$/],
] as const

/** All quoted words in the code, since any of them may be the name of an icon. A few glyphs too many do no harm. */
function quotedWords() {
  const texts = sources.flatMap(([folder, kind]) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter(file => kind.test(file))
      .map(file => readFileSync(`${folder}/${file}`, 'utf8')),
  )
  // Add two names that the search misses, since Vant puts them together from parts.
  return new Set(['arrow-up', 'arrow-down', ...texts.flatMap(text => text.match(/(?<=["'])[a-z\d-]+(?=["'])/g) ?? [])])
}

/**
 * Reduces Vant's icon font to the glyphs that the code names, and removes the address of an outside host from its
 * styles.
 */
export const usedIconsOnly = (): Plugin => ({
  postcssPlugin: 'used-icons-only',
  async Once(root) {
    if (!/vant\/es\/icon\/index\.css/.test(root.source?.input.file?.replaceAll('\\', '/') ?? '')) return
    const whole = /base64,([^)]+)/.exec(root.toString())?.[1]
    // Unit tests load all styles as empty files, which hold no font.
    if (!whole) return
    const named = quotedWords()
    let glyphs = ''
    root.walkRules(rule => {
      const name = /^\.van-icon-([\w-]+):before$/.exec(rule.selector)?.[1]
      if (!name) return
      if (named.has(name)) glyphs += String.fromCodePoint(parseInt(/\\(\w+)/.exec(rule.toString())![1], 16))
      else rule.remove()
    })
    const font = await subsetFont(Buffer.from(whole, 'base64'), glyphs, { targetFormat: 'woff2' })
    root.walkDecls('src', source => {
      source.value = `url(data:font/woff2;base64,${font.toString('base64')}) format("woff2")`
    })
  },
})
