// @vitest-environment node
import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import type { Address } from '@/util/request'
import { operations, routeOf } from './kit/operations'
import './server'

/**
 * Eager loading makes the exports available at once, keyed by path, so `operationsIn` can look
 * them up without awaiting.
 */
const modules = import.meta.glob<Record<string, Partial<Address> | undefined>>(['/src/api/**/*.ts', '!**/*.test.ts'], {
  eager: true,
})

/**
 * The operations of `src/api` that a file uses. If the file hands on a whole module, all operations of that module
 * count.
 */
function operationsIn(text: string) {
  // Matches namespace imports and lists in braces, even over several lines, but not `import type`.
  const imports = text.matchAll(/import (?:\* as (\w+)|\{([^}]*)\}) from '@\/api\/([\w/-]+)'/g)
  return [...imports].flatMap(([line, whole, list, file]) => {
    const module = modules[`/src/api/${file}.ts`]
    // The import is cut out first, or its own mention of the name would count as handing on the
    // module. `m.save` gives `save`; a bare `m` gives undefined, which stands for all exports
    // below.
    const uses = whole
      ? [...text.replace(line, '').matchAll(new RegExp(`(?<![\\w./'"-])${whole}\\b(?![:/-])(?:\\s*\\.(\\w+))?`, 'g'))]
      : []
    const names = whole
      ? uses.flatMap(([, name]) => name ?? Object.keys(module))
      : list.split(',').map(name => name.trim().split(' ')[0])
    // Names without both a method and a path, such as types, add nothing.
    return names.flatMap(name => {
      const { method, path } = module[name] ?? {}
      return method && path ? `${method} ${routeOf(path)}` : []
    })
  })
}

test('the local backend answers every operation that the app calls', () => {
  const answered = new Set(operations.map(({ method, path }) => `${method} ${path}`))
  const calls = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter(file => /(?<!\.test)\.(ts|vue)$/.test(file))
    .flatMap(file => operationsIn(readFileSync(`src/${file}`, 'utf8')).map(operation => ({ file, operation })))
  // Guards the scan itself: if it found no calls, the next check would pass on an empty list.
  expect(calls).toContainEqual(expect.objectContaining({ operation: 'POST /enterpriseUser/save' }))
  expect(calls.filter(({ operation }) => !answered.has(operation))).toEqual([])
})

test('docs/operations.txt lists the address of every operation; `npm run unit -- coverage -u` updates the file', async () => {
  // With the path first, sorting keeps the methods of one path together.
  const lines = operations.map(({ method, path }) => `${path} ${method}`)
  await expect(`${lines.sort().join('\n')}\n`).toMatchFileSnapshot('../docs/operations.txt')
})
