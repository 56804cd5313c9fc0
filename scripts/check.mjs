/*
 * Expands the given paths into one list of files and picks from it, by extension, what each tool
 * can handle. `step` runs one tool as a child process and resolves to whether it succeeded. The
 * exit code is 0 only if all steps did.
 */
import { spawn } from 'node:child_process'
import { existsSync, readdirSync, statSync } from 'node:fs'
import { join, relative } from 'node:path'
import { needPackages } from './lib/need.mjs'

// `npm run check -- <files and folders>`: formats these files, then checks their lint and types and runs their unit
// tests.
const paths = process.argv.slice(2).map(path => relative('.', path) || '.')
/**
 * Check the paths before `needPackages`, so that a mistyped one does not first start an
 * installation.
 */
const unknown = paths.filter(path => !existsSync(path))
if (!paths.length || unknown.length) {
  console.error(unknown.length ? `Not there: ${unknown.join(', ')}` : 'npm run check -- <files and folders>')
  process.exit(1)
}

needPackages()

const filesOf = path => (statSync(path).isDirectory() ? readdirSync(path).flatMap(n => filesOf(join(path, n))) : [path])
const files = [...new Set(paths.flatMap(filesOf))].filter(file => !file.endsWith('components.d.ts'))
const linted = files.filter(file => /\.(m?js|ts|vue)$/.test(file))
const typed = files.filter(file => /\.(ts|vue)$/.test(file))
/**
 * `src/a.vue` and `src/a.test.ts` both lead to `src/a.test.ts`, which the set keeps once.
 */
const unitTests = [...new Set(typed.map(file => file.replace(/(\.test)?\.\w+$/, '.test.ts')))].filter(
  file => /^(src|sandbox|scripts)/.test(file) && existsSync(file),
)

async function step(name, tool, options, targets) {
  // Without targets, a tool might fail or, like Vitest, run everything.
  if (!targets.length) return true
  const started = Date.now()
  const child = spawn('npx', ['--no-install', tool, ...options, ...targets], {
    shell: process.platform === 'win32',
    env: { ...process.env, NO_COLOR: '1' },
  })
  let output = ''
  for (const stream of [child.stdout, child.stderr]) stream.on('data', text => (output += text))
  // `close` comes after both streams have ended, so `output` is complete by then.
  const works = (await new Promise(resolve => child.on('close', resolve))) === 0
  console.log(`${works ? '✓' : '✗'} ${name}, ${targets.length} files, ${((Date.now() - started) / 1000).toFixed(1)} s`)
  if (!works) console.log(output)
  return works
}

/**
 * Prettier finishes before the others start, since it rewrites the files that they read. Its
 * failure does not stop them.
 */
const results = [
  await step('layout', 'prettier', ['--write', '--ignore-unknown', '--log-level', 'warn'], files),
  ...(await Promise.all([
    // Skip the search for circular imports, which would have to read the whole app. `npm run lint` does that search.
    step('lint', 'eslint', ['--fix', '--max-warnings', '0', '--rule', 'import-x/no-cycle:off'], linted),
    step('types', 'tsx', ['--max-semi-space-size=128', 'scripts/types.ts'], typed),
    step('unit tests', 'vitest', ['run', '--reporter=dot', '--maxWorkers=2'], unitTests),
  ])),
]
process.exitCode = results.every(Boolean) ? 0 : 1
