import { existsSync, readdirSync, readFileSync } from 'node:fs'

// Lists the registered pages that are still to be built, by package.
const missing = readdirSync('src/routes')
  .flatMap(file => {
    const text = readFileSync(`src/routes/${file}`, 'utf8')
    const root = /routesOf\('([^']+)'/.exec(text)?.[1]
    if (!root) return []
    return [...text.matchAll(/^ {2}'?([\w/-]+)'?: /gm)].map(match => `${root}/${match[1]}`)
  })
  .filter(path => !existsSync(`src${path}.vue`))

for (const path of missing.sort()) console.log(path)
console.log(`${missing.length} pages missing`)
