import type { Plugin } from 'vite'

/**
 * Adds the file by which a phone sees whether a package is newer than its app; it refuses a package without this file.
 * A build without the park's full address or without the key gets none, since it could never find the next update.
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
