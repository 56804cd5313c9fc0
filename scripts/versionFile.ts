import type { Plugin } from 'vite'

/**
 * Adds the file by which a phone sees whether a package is newer than its app; a phone refuses a package without it. A
 * build without the backend's full address or the update key gets none: phones with that build could find no further
 * updates.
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
