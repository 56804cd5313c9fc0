import type { Plugin } from 'vite'

const helper = 'export const __vitePreload ='

/**
 * Makes an `import()` fail if its file does not arrive within the time limit of `codeInTime`. Browsers themselves would
 * wait for ever.
 */
export const limitedImports = (): Plugin => ({
  name: 'limited-imports',
  apply: 'build',
  transform: {
    filter: { id: /vite\/preload-helper/ },
    handler(code) {
      if (!code.includes(helper)) this.error('Vite loads code in another way than this knows.')
      return `import { codeInTime } from '@/platform/codeInTime'
${code.replace(helper, 'const load =')}
export const __vitePreload = (file, ...rest) => codeInTime(String(file), () => load(file, ...rest))`
    },
  },
})
