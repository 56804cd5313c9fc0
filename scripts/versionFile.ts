import type { Plugin } from 'vite'

/**
 * Adds `version.txt`, from which a phone reads whether an update package is newer than the installed app. Phones refuse
 * a package without this file. A build without the backend's full address or the update key does not get it: once
 * installed, such a build could not find or check any later update.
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
