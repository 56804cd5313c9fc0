/*
 * Searches the app's CSS for features that the browsers in `oldest` do not support. `youngIn`
 * parses a sheet and looks up the names it finds in the compatibility data, `isYoung` judges one
 * entry, and `spared` then drops names by how they begin. The test tries the search on a small
 * sample first, then runs it over the sources and expects an empty list.
 */
import data, { type Identifier } from '@mdn/browser-compat-data/forLegacyNode'
import { readdirSync, readFileSync } from 'node:fs'
import { parse } from 'postcss'
import { expect, test } from 'vitest'

const oldest = { chrome: 92, safari_ios: 15.6 }

/** Features that old phones lack without harm: pages look the same there, or nearly. */
const spared =
  /^(overscroll-behavior(-y)?|scrollbar-width|text-wrap|content-visibility|contain-intrinsic-size|outline|cursor)\b/

/**
 * Whether an old phone lacks a feature. A feature that only needs a prefix there counts as present: the build adds the
 * prefix.
 */
const isYoung = (feature: Identifier | undefined) =>
  Object.entries(oldest).some(([browser, version]) => {
    // The data holds one statement or an array of them, hence `flat`. A name without an entry
    // gives an empty list and is not reported, so custom properties and plain words pass.
    const support = [feature?.__compat?.support[browser as keyof typeof oldest] ?? []].flat()
    const works = support.some(
      ({ version_added: since, flags }) => !flags && since && parseFloat(String(since).replace('≤', '')) <= version,
    )
    return support.length > 0 && !works
  })

const { properties, selectors, types, 'at-rules': atRules } = data.css
const functions = Object.assign({}, ...Object.values(types)) as Record<string, Identifier>
const units = /\d(?=[sld]v[a-z]+\b|cq[a-z]+\b|r?lh\b)/

function youngIn(sheet: string) {
  const young = new Set<string>()
  const note = (name: string, feature: Identifier | undefined) => isYoung(feature) && young.add(name)
  parse(sheet).walk(node => {
    if (node.type === 'atrule') note(`@${node.name}`, atRules[node.name])
    if (node.type === 'rule' && / of [^)]+\)/.test(node.selector)) young.add(node.selector)
    if (node.type === 'rule')
      for (const [, name] of node.selector.matchAll(/:([a-z][a-z-]*)/g)) note(`:${name}`, selectors[name])
    if (node.type !== 'decl') return
    const { prop, value } = node
    note(prop, properties[prop])
    // The lookbehind skips parts of longer words: neither `px` in `10px` nor `main` in
    // `--main-color` is looked up.
    for (const [word] of value.matchAll(/(?<![\w-])[a-z][\w-]*/g)) note(`${prop}: ${word}`, properties[prop]?.[word])
    for (const [, name] of value.matchAll(/([a-z-]+)\(/g)) note(`${name}()`, functions[name])
    if (units.test(value)) young.add(value)
  })
  return [...young].filter(name => !spared.test(name))
}

test('the styles use nothing that Chrome 92 or iOS 15.6 lacks', () => {
  // The four are `:has`, `scale`, `100dvh` and `color-mix()`. Without this check, a search that
  // finds nothing would pass.
  expect(youngIn('a:has(b) { scale: 2; height: 100dvh; color: color-mix(in srgb, red, blue) }')).toHaveLength(4)
  const faults = readdirSync('src', { recursive: true, encoding: 'utf8' }).flatMap(file => {
    // Test files are left out, or the sample above would be reported.
    if (!/(?<!\.test)\.(vue|css|ts)$/.test(file)) return []
    const text = readFileSync(`src/${file}`, 'utf8')
    const sheets = file.endsWith('.css')
      ? [text]
      : [...text.matchAll(/<style[^>]*>(.*?)<\/style>/gs)].map(([, css]) => css)
    // Search the styles that scripts set, too.
    const inline = text.match(/color-mix\(|\d[sld]v[hw]\b|\b(rotate|scale|translate): `/g) ?? []
    return [...sheets.flatMap(youngIn), ...inline].map(name => `${file}: ${name}`)
  })
  expect(faults).toEqual([])
})
