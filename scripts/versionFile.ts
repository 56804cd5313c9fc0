import type { Plugin } from 'vite'

/**
 * By this file a phone knows whether a package is newer than what it runs; it takes none without. So only a build that
 * will find the next one has it: one with the full address of its park, and with the key.
 */
export const versionFile = (version: string): Plugin => ({
  name: 'version-file',
  apply: 'build',
  generateBundle() {
    const { VITE_API_BASE_URL = '', VITE_UPDATE_KEY } = this.environment.config.env
    if (/^https?:/i.test(VITE_API_BASE_URL) && VITE_UPDATE_KEY)
      this.emitFile({ type: 'asset', fileName: 'version.txt', source: version })
  },
})
