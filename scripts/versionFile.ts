import type { Plugin } from 'vite'

/**
 * Adds the file by which a phone sees whether a package is newer than its app; a phone refuses a package without it.
 * Only builds that can find further updates get one: they need the full address of the backend, and the update key.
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
