import { readFileSync, writeFileSync } from 'node:fs'

export function stop(why) {
  console.error(`\n${why}`)
  process.exit(1)
}

export const must = (works, what) => works || stop(`${what} did not work, see above.`)

export function edit(file, ...edits) {
  let text = readFileSync(file, 'utf8')
  for (const [pattern, replacement] of edits) {
    must(pattern.test(text), `Editing ${file} (${pattern})`)
    text = text.replace(pattern, replacement)
  }
  writeFileSync(file, text)
}

const begin = '<!-- From here on "npm run phone" writes anew; what you move out stays as you have it. -->'
const end = '<!-- Up to here. -->'

/** Puts the app's own lines, by name, before `closing`. All else belongs to the park, whose own line of a name counts. */
export function writeOwnLines(file, closing, indent, lines) {
  const text = readFileSync(file, 'utf8').replace(new RegExp(`\\s*${begin}[^]*?${end}`), '')
  const own = Object.entries(lines).flatMap(([name, line]) => (text.includes(name) ? [] : line))
  const at = text.lastIndexOf(closing)
  must(at >= 0, `Editing ${file} (${closing})`)
  const block = [begin, ...own, end].map(line => `\n${indent}${line}`).join('')
  writeFileSync(file, `${text.slice(0, at).trimEnd()}${block}\n${text.slice(at)}`)
}

/** For a setting that a park may have raised further. */
export const atLeast = least => (line, present) => (present >= least ? line : line.replace(present, least))

/** A source of the app's own, out of the folder `native`. */
export const nativeSource = name => readFileSync(new URL(`native/${name}`, import.meta.url), 'utf8')
