import type { Plugin } from 'vite'

/**
 * Makes the browser compile the files for the app's start while they load, instead of each function at its first call.
 * The comment that asks for this works only in a file's first line, so this plugin runs after all plugins that change
 * code.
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
