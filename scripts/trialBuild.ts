import { spawnSync } from 'node:child_process'
import { relative, resolve } from 'node:path'
import { stripVTControlCharacters } from 'node:util'
import { build, type Plugin } from 'vite'

interface BuildError {
  message: string
  id?: string
  loc?: { file?: string }
}

const missing = '\0missing:'
const throwing = (text: string) => `throw new Error(${JSON.stringify(text)})\nexport default {}`

/** A broken file as it was committed; failing that, one that says so when a page loads it. */
function standIn(file: string, mayBeCommitted: boolean) {
  const name = relative('.', file)
  const committed = spawnSync('git', ['show', `HEAD:./${name}`], { encoding: 'utf8' })
  if (mayBeCommitted && committed.status === 0) return committed.stdout
  const code = throwing(`${name} does not compile`)
  if (file.endsWith('.css')) return ''
  return file.endsWith('.vue') ? `<script lang="ts">\n${code}\n</script>` : code
}

const withStandIns = (standIns: Map<string, string>): Plugin[] => [
  { name: 'stand-ins', enforce: 'pre', load: id => standIns.get(id) },
  {
    name: 'missing-files',
    enforce: 'pre',
    resolveId: {
      filter: { id: /^(\.|@\/|.*\/src\/)/ },
      async handler(source, importer, options) {
        if (!importer || importer.includes('node_modules')) return null
        const found = await this.resolve(source, importer, options)
        if (found) return found
        console.warn(`! ${relative('.', importer.split('?')[0])} imports ${source}, which is not there`)
        return `${missing}${source}.js`
      },
    },
    load: id => (id.startsWith(missing) ? throwing(`${id.slice(missing.length, -3)} is not there`) : null),
  },
]

const fileOf = ({ id, loc, message }: BuildError) => {
  const name = id ?? loc?.file ?? /src\/[\w./-]+\.(?:vue|ts|css)/.exec(message)?.[0]
  return name && resolve(name.split('?')[0])
}

function leftOut(file: string) {
  const text = `${file} was left out of this build: name its path in the script, or add --all`
  return `<script setup>console.error('${text}')</script><template><p>${text}</p></template>`
}

/** Builds the app to try a part of it: a half-written file stops only the pages that need it. */
export async function trialBuild(folder: string, withoutPages: string[] = []) {
  const standIns = new Map(withoutPages.map(file => [resolve(file), leftOut(file)]))
  for (let attemptsLeft = 5; ; attemptsLeft--) {
    try {
      await build({
        logLevel: 'silent',
        plugins: withStandIns(standIns),
        build: {
          outDir: folder,
          emptyOutDir: true,
          minify: false,
          reportCompressedSize: false,
          rolldownOptions: { shimMissingExports: true },
        },
      })
      return
    } catch (failure) {
      const errors = (failure as { errors?: BuildError[] }).errors ?? [failure as BuildError]
      const broken = new Map(errors.map(error => [fileOf(error), stripVTControlCharacters(error.message)]))
      for (const [file, message] of broken) {
        if (!file || !attemptsLeft) throw failure
        console.warn(`! ${relative('.', file)} does not compile; built without its changes\n${message.slice(0, 500)}\n`)
        standIns.set(file, standIn(file, !standIns.has(file)))
      }
    }
  }
}
