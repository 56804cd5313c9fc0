import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { stop } from '../lib/need.mjs'

export const must = (works, what) => works || stop(`\n${what} did not work, see above.`)

export function edit(file, ...edits) {
  let text = readFileSync(file, 'utf8')
  for (const [pattern, replacement] of edits) {
    must(pattern.test(text), `Editing ${file} (${pattern})`)
    text = text.replace(pattern, replacement)
  }
  writeFileSync(file, text)
}

/**
 * Replaces the lines that the last `npm run phone` wrote (`former`) by those of this run (`own`). New lines go before
 * the file's closing tag (`closing`). What the park has changed or removed since the last run is left alone.
 */
export function renewLines(text, closing, own, former) {
  let renewed = text
  for (const [name, lines] of Object.entries(former)) {
    const rest = renewed.replace(lines, '')
    renewed = name in own && !rest.includes(name) ? renewed.replace(lines, () => own[name]) : rest
  }
  const added = Object.keys(own).filter(name => !(name in former) && !renewed.includes(name))
  const at = renewed.lastIndexOf(closing)
  return `${renewed.slice(0, at).trimEnd()}${added.map(name => own[name]).join('')}\n${renewed.slice(at)}`
}

/**
 * Renews the app's own lines in a file of the Android or iOS project. Also keeps a copy of these lines in
 * `written-by-npm-run-phone.json`, by which the next run finds them.
 */
export function writeOwnLines(file, closing, indent, lines) {
  const memory = `${file.split('/')[0]}/written-by-npm-run-phone.json`
  const former = existsSync(memory) ? JSON.parse(readFileSync(memory, 'utf8')) : {}
  const own = Object.fromEntries(
    Object.entries(lines).map(([name, text]) => [name, `\n${text}`.replaceAll('\n', `\n${indent}`)]),
  )
  writeFileSync(file, renewLines(readFileSync(file, 'utf8'), closing, own, former))
  writeFileSync(memory, JSON.stringify(own, null, 2))
}

export const escaped = text => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;')

/**
 * Returns a replacement function for `edit`: it raises the version in a line to `least`, unless the park's own
 * developers have raised it further.
 */
export const atLeast = least => (line, present) => (present >= least ? line : line.replace(present, least))

/**
 * Reads one of the source files that `npm run phone` adds to the Android or iOS project. They are in the folder
 * `native` beside this file.
 */
export const nativeSource = name => readFileSync(new URL(`native/${name}`, import.meta.url), 'utf8')
