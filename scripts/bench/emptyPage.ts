import { basename, dirname } from 'node:path'
import { build, type Plugin, type Rolldown } from 'vite'
import { lendPageStack } from './opening'

type Chunk = Rolldown.OutputChunk

const page = '<!doctype html><div id="app"></div><script type="module" src="/empty.ts"></script>'

const script = (kit: string[]) => `
import { createPinia } from 'pinia'
import { createApp, h } from 'vue'
${kit.map((name, index) => `import * as kit${index} from 'vant/es/${name}'\nimport 'vant/es/${name}/style/index'`).join('\n')}
window.kit = [${kit.map((_, index) => `kit${index}`)}]
createApp({ render: () => h('main', 'empty') }).use(createPinia()).mount('#app')
`

/** Gives Vite the texts in `files` by their file names, since empty.html and empty.ts do not exist on disk. */
const fromMemory = (files: Record<string, string>): Plugin => ({
  name: 'from-memory',
  enforce: 'pre',
  resolveId: id => (basename(id) in files ? `${process.cwd()}/${basename(id)}` : undefined),
  load: id => (dirname(id) === process.cwd() ? files[basename(id)] : undefined),
})

const buildInto = async (folder: string, plugins: Plugin[] = [], input?: string) => {
  const result = await build({
    logLevel: 'error',
    plugins,
    build: { outDir: folder, emptyOutDir: true, reportCompressedSize: false, rolldownOptions: { input } },
  })
  const { output } = [result].flat()[0] as Rolldown.RolldownOutput
  return output.filter((file): file is Chunk => file.type === 'chunk')
}

/** The names of the Vant components that the home tab loads. */
function kitOfHome(chunks: Chunk[]) {
  const needed = new Set(
    chunks.filter(({ isEntry, facadeModuleId }) => isEntry || facadeModuleId?.endsWith('/tabBars/home.vue')),
  )
  for (const chunk of needed) {
    for (const other of chunks) if (chunk.imports.includes(other.fileName)) needed.add(other)
  }
  const modules = [...needed].flatMap(({ moduleIds }) => moduleIds)
  return [...new Set(modules.flatMap(id => /vant\/es\/([\w-]+)\/[A-Z]\w*\.mjs$/.exec(id)?.[1] ?? []))]
}

/**
 * Builds the app into `folder`, and an empty page into its subfolder `empty`. That page loads only Vue, Pinia and the
 * Vant components of the home tab: `measureStart` compares the app's start with it. Returns the names of these
 * components.
 */
export async function buildBoth(folder: string) {
  const chunks = await buildInto(folder, [lendPageStack()])
  const kit = kitOfHome(chunks)
  await buildInto(`${folder}/empty`, [fromMemory({ 'empty.html': page, 'empty.ts': script(kit) })], 'empty.html')
  return kit
}
