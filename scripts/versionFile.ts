import type { Plugin } from 'vite'

/** By this file a phone knows whether a resource package is newer than what it runs. */
export const versionFile = (version: string): Plugin => ({
  name: 'version-file',
  apply: 'build',
  generateBundle() {
    this.emitFile({ type: 'asset', fileName: 'version.txt', source: version })
  },
})
