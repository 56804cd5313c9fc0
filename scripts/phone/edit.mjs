import { readFileSync, writeFileSync } from 'node:fs'

export function must(works, what) {
  if (works) return
  console.error(`\n${what} did not work, see above.`)
  process.exit(1)
}

/** A project is edited again at each run, so a pattern must also fit its own result. */
export function edit(file, ...edits) {
  let text = readFileSync(file, 'utf8')
  for (const [pattern, replacement] of edits) {
    must(pattern.test(text), `Editing ${file} (${pattern})`)
    text = text.replace(pattern, replacement)
  }
  writeFileSync(file, text)
}

/** A source of the app's own, out of the folder `native`. */
export const nativeSource = name => readFileSync(new URL(`native/${name}`, import.meta.url), 'utf8')
