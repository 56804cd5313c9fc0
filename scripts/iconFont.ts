import { readdirSync, readFileSync } from 'node:fs'
import type { Plugin } from 'postcss'
import subsetFont from 'subset-font'

const sources = [
  ['src', /\.(vue|ts)$/],
  ['sandbox', /\.ts$/],
  ['node_modules/vant/es', /\.mjs$/],
] as const

/** Every word in quotes that could name an icon: a few glyphs too many do no harm. */
function quotedWords() {
  const texts = sources.flatMap(([folder, kind]) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter(file => kind.test(file))
      .map(file => readFileSync(`${folder}/${file}`, 'utf8')),
  )
  // Vant puts the names of these two icons together from parts, so they stand nowhere as a whole.
  return new Set(['arrow-up', 'arrow-down', ...texts.flatMap(text => text.match(/(?<=["'])[a-z\d-]+(?=["'])/g) ?? [])])
}

/** Keeps of Vant's icon font the glyphs that the code names, and no address of an outside host. */
export const usedIconsOnly = (): Plugin => ({
  postcssPlugin: 'used-icons-only',
  async Once(root) {
    if (!/vant\/es\/icon\/index\.css/.test(root.source?.input.file?.replaceAll('\\', '/') ?? '')) return
    const whole = /base64,([^)]+)/.exec(root.toString())?.[1]
    // In unit tests, styles are loaded as empty files.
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
