import type { Plugin } from 'vite'

/**
 * Asks the browser to compile what a start needs while it loads, beside all else, instead of function by function at
 * the first call. The comment counts only as a file's first line, hence after all other plugins.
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
