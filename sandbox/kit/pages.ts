import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

const sources = join(import.meta.dirname, '../../src')

/** The app's pages, read from the text of src/routes: as modules, those files run only under Vite. */
export const registeredPages = readdirSync(`${sources}/routes`).flatMap(file => {
  const text = readFileSync(`${sources}/routes/${file}`, 'utf8')
  const root = /routesOf\('([^']+)'/.exec(text)?.[1]
  if (!root) return []
  return [...text.matchAll(/^ {2}'?([\w/-]+)'?: (.*)/gm)].map(([, name, settings]) => {
    const path = `${root}/${name}`
    const source = `${sources}${path}.vue`
    return { path, source, isDialog: settings.includes('transparent: true') }
  })
})
