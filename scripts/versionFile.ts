import type { Plugin } from 'vite'

/**
 * Adds `version.txt` with the app's version. Phones refuse an update package without this file. So it is left out of a
 * build without the backend's full address or the update key: a phone that installed such a build could not install any
 * later update.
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
