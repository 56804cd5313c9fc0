import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { resolve } from 'node:path'
import type TypeScript from 'typescript'
import { writeComponentTypes } from './componentTypes'
import { run } from './lib/need.mjs'

// `npm run types` checks the whole project. `npm run types <files>` checks only these files, in a fraction of the time.
writeComponentTypes()
const files = process.argv.slice(2).map(file => resolve(file))
if (!files.length) {
  // Check `src` a second time, without Node's types: code that uses Node would not run on a phone.
  const works = ['.', 'src'].map(project => run('npx', ['--no-install', 'vue-tsc', '--noEmit', '-p', project]))
  process.exit(works.every(Boolean) ? 0 : 1)
}

const require = createRequire(import.meta.resolve('vue-tsc'))
const ts: typeof TypeScript = require('typescript')
const vue: typeof import('@vue/language-core') = require('@vue/language-core')
const volar: typeof import('@volar/typescript') = require('@volar/typescript')

const settings = resolve('tsconfig.json')
const project = ts.parseJsonConfigFileContent(ts.readConfigFile(settings, ts.sys.readFile).config, ts.sys, resolve('.'))
const options = { ...project.options, allowNonTsExtensions: true, configFilePath: settings }
const { vueOptions } = vue.createParsedCommandLine(ts, ts.sys, settings)

/**
 * The files whose types apply in the whole project without an import, such as those of the shared components and of the
 * messages between pages. TypeScript must read them to check any other file.
 */
const declarations = project.fileNames.filter(
  file => !file.endsWith('.test.ts') && /^declare /m.test(readFileSync(file, 'utf8')),
)

/**
 * Shortens `list`, the text of `components.d.ts`, to the shared components that the files to check use, directly or
 * through other components. This saves time: TypeScript takes long to read a component.
 */
function onlyUsedComponents(list: string) {
  const shared = project.fileNames.filter(file => /src\/(components|features)\/.*\.vue$/.test(file))
  const nameOf = (text: string) => text.replace(/^.*\/|\.vue$|[<-]/g, '').toLowerCase()
  const names = new Set<string>()
  const used = new Set(files)
  for (const file of used) {
    for (const tag of readFileSync(file, 'utf8').match(/<[\w-]+/g) ?? []) names.add(nameOf(tag))
    for (const other of shared) if (names.has(nameOf(other))) used.add(other)
  }
  return list.replace(/^ +(\w+): typeof import.*$/gm, (line, name: string) => (names.has(nameOf(name)) ? line : ''))
}

const createProgram = volar.proxyCreateProgram(ts, ts.createProgram, () => [
  vue.createVueLanguagePlugin(ts, options, vueOptions, (id: string) => id),
])
const host = ts.createCompilerHost(options)
host.jsDocParsingMode = ts.JSDocParsingMode.ParseForTypeErrors
const { readFile } = host
host.readFile = file => (file.endsWith('/components.d.ts') ? onlyUsedComponents(readFile(file)!) : readFile(file))
// Put the files to check last. If two files declare different types for the same message between pages, TypeScript
// reports the error in the later file, and only errors in the files to check are printed.
const rootNames = [...declarations.filter(file => !files.includes(resolve(file))), ...files]
const program = createProgram({ rootNames, options, host })

const errors = files.flatMap(file => {
  const source = program.getSourceFile(file)
  if (!source) throw new Error(`${file} cannot be read`)
  return [...program.getSyntacticDiagnostics(source), ...program.getSemanticDiagnostics(source)]
})
process.stdout.write(ts.formatDiagnostics(errors, host))
process.exitCode = errors.length ? 1 : 0
