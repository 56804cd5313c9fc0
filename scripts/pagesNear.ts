import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { dirname } from 'node:path'

const files = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .map(file => `src/${file.replaceAll('\\', '/')}`)
  .filter(file => /^src\/(pages|features)\/.*(?<!\.test)\.(vue|ts)$/.test(file))
const pages = files.filter(file => /^src\/pages\/(.*\/)?[a-z][^/]*\.vue$/.test(file))

/** Signing in, the tabs, dialogs and the ends of forms: any way through the app may pass them. */
const everywhere = /^src\/pages\/(tabBars|login|common|web-page|\w+-modal|enterprise\/submit|home\/change-area)\//

const textOf = (file: string) => (existsSync(file) ? readFileSync(file, 'utf8') : '')

/** The files of the pages and features that a text names, with those that lie beside them. */
function namedIn(text: string) {
  const names = [...new Set(text.match(/\/(pages|features)\/[\w/-]+/g))]
  const named = files.filter(file => names.some(name => file.startsWith(`src${name}`)) && !everywhere.test(file))
  const folders = [...new Set(named.map(file => `${dirname(file)}/`))]
  return files.filter(file => folders.some(folder => file.startsWith(folder)))
}

/** The paths meant by parts of paths or by names of visit files. */
export const pathsFor = (words: string[]) =>
  words.flatMap(word => [...pages.filter(page => page.includes(word)), textOf(`test/flows/visits/${word}.ts`)]).join()

/** Pages that a build can do without: neither does the text name them, nor do those that it names lead to them. */
export function pagesFarFrom(text: string) {
  const named = namedIn(text)
  const near = new Set([...named, ...namedIn(named.map(textOf).join())])
  return pages.filter(page => !near.has(page) && !everywhere.test(page))
}
