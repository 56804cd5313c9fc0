import { build } from 'vite'

/** Builds the app to try it; its code stays readable, for the sake of error messages. */
export const trialBuild = (outDir: string) =>
  build({ logLevel: 'error', build: { outDir, emptyOutDir: true, minify: false, reportCompressedSize: false } })
