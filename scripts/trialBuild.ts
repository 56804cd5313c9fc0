import { build } from 'vite'

/** Builds the app for a trial. Its code stays readable, so that error messages make sense. */
export const trialBuild = (outDir: string) =>
  build({ logLevel: 'error', build: { outDir, emptyOutDir: true, minify: false, reportCompressedSize: false } })
