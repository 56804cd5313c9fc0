import type { Plugin } from 'vite'

/**
 * Adds `version.txt`, from which a phone reads whether an update package is newer than the installed app. A phone
 * refuses a package without this file. So a build without the backend's full address, or without the update key, does
 * not get the file: a phone that installed such a build could never install another package.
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
