import { build } from 'vite'

/**
 * Builds the app for `npm run flow` and `npm run look`. Its code is not minified, so that error messages make sense.
 */
export const trialBuild = (outDir: string) =>
  build({ logLevel: 'error', build: { outDir, emptyOutDir: true, minify: false, reportCompressedSize: false } })
