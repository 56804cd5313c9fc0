import type { Plugin } from 'vite'

/**
 * Makes the browser compile the code of the app's start in the background while this code loads, and not function by
 * function at the first call. The comment that asks for this works only in the first line of a file, so this plugin has
 * to come after all plugins that change code.
 */
export const compileAhead = (): Plugin => ({
  name: 'compile-ahead',
  enforce: 'post',
  generateBundle: {
    order: 'post',
    handler(_options, files) {
      for (const file of Object.values(files)) {
        if (file.type !== 'chunk' || !(file.isEntry || ['start', 'classic'].includes(file.name))) continue
        file.code = `//# allFunctionsCalledOnLoad\n${file.code}`
      }
    },
  },
})
