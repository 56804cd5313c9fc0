import { readdirSync, readFileSync, writeFileSync } from 'node:fs'

const target = 'src/components/components.d.ts'

/**
 * Writes the types of the shared components, so that the type check knows them in templates, which do not import them.
 */
export function writeComponentTypes() {
  const lines = readdirSync('src/components', { recursive: true, encoding: 'utf8' })
    .filter(file => /^[^/]+\/[^/]+\.vue$/.test(file))
    .sort()
    .map(file => {
      const name = file.replace(/^.*\//, '').replace('.vue', '')
      return `    ${name}: typeof import('./${file}')['default']`
    })
  const text = [
    '// Written by scripts/componentTypes.ts before the type check and whenever Vite starts.',
    "import type {} from 'vant'",
    '',
    "declare module 'vue' {",
    '  interface GlobalComponents {',
    ...lines,
    '  }',
    '}',
    '',
  ].join('\n')
  let old = ''
  try {
    old = readFileSync(target, 'utf8')
  } catch {
    // The file does not exist before the first run.
  }
  if (old !== text) writeFileSync(target, text)
}
