import vue from '@vitejs/plugin-vue'
import { VantResolver } from '@vant/auto-import-resolver'
import { existsSync, readdirSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import about from './package.json' with { type: 'json' }
import { compileAhead } from './scripts/compileAhead.ts'
import { writeComponentTypes } from './scripts/componentTypes.ts'
import { everyRouteHasItsPage } from './scripts/everyPage.ts'
import { usedIconsOnly } from './scripts/iconFont.ts'
import { limitedImports } from './scripts/limitedImports.ts'
import { localBackendFlag } from './scripts/localBackendFlag.ts'
import { ownName } from './scripts/ownName.ts'
import { rpxUnits } from './scripts/rpx.ts'
import { versionFile } from './scripts/versionFile.ts'
import { sandboxPlugin } from './sandbox/vitePlugin.ts'

writeComponentTypes()

/**
 * Vant's styles, which the development server prepares at its start. Otherwise it would reload the app whenever a page
 * needs a style for the first time.
 */
const vantStyles = readdirSync('node_modules/vant/es')
  .filter(name => existsSync(`node_modules/vant/es/${name}/style/index.mjs`))
  .map(name => `vant/es/${name}/style/index`)

/**
 * Gives templates the app's own versions of `<van-field>` and `<van-stepper>`. In the list `resolvers`, this function
 * has to stand before `VantResolver`, which would give them Vant's.
 */
function keptInput(name: string) {
  const kind = /^Van(Field|Stepper)$/.exec(name)?.[1]
  if (!kind) return undefined
  const sideEffects = `vant/es/${kind.toLowerCase()}/style/index`
  return { name: `Kept${kind}`, from: `@/components/kept-field/Kept${kind}`, sideEffects }
}

export default defineConfig({
  base: './',
  // For a second development server, set VITE_CACHE_DIR: two cannot share a cache.
  cacheDir: process.env.VITE_CACHE_DIR,
  define: { __APP_VERSION__: JSON.stringify(about.version), __VUE_OPTIONS_API__: false },
  plugins: [
    vue(),
    components({ dirs: [], globs: ['src/components/*/*.vue'], resolvers: [keptInput, VantResolver()], dts: false }),
    everyRouteHasItsPage(),
    localBackendFlag(),
    limitedImports(),
    sandboxPlugin(),
    compileAhead(),
    versionFile(about.version),
    ownName(),
  ],
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  css: { postcss: { plugins: [usedIconsOnly(), rpxUnits()] } },
  build: {
    target: ['chrome92', 'safari15.6'],
    chunkSizeWarningLimit: 700,
    modulePreload: { polyfill: false },
    // Bundle what loads together into one file: that is faster than several requests. `start` holds the first screen,
    // `classic` the classic home, and `files` what loads when a user picks a file.
    rolldownOptions: {
      // An import from `@/platform` or `@/store` loads only the module that defines the imported name. So the file
      // `start` contains no code for the camera or payments.
      treeshake: { moduleSideEffects: [{ test: /src[\\/](platform|store)[\\/].*\.ts$/, sideEffects: false }] },
      output: {
        codeSplitting: {
          groups: [
            { name: 'start', test: /src[\\/]main\.ts$/, priority: 1 },
            { name: 'classic', test: /HomePage\.vue/ },
            { name: 'files', test: /platform[\\/](away|fileInput|files|media|picture|upload)\.ts$/ },
          ],
        },
      },
    },
  },
  server: { port: 5173, watch: { ignored: ['**/.cache/**', '**/android/**', '**/ios/**'] } },
  optimizeDeps: { entries: ['index.html', 'src/**/*.vue', 'src/**/!(*.test).ts'], include: ['vant/es', ...vantStyles] },
  test: {
    environment: 'happy-dom',
    include: ['src/**/*.test.ts', 'sandbox/**/*.test.ts', 'scripts/**/*.test.ts'],
    setupFiles: ['test/setup.ts'],
    css: false,
    // Tests load the modules of whole pages, which takes long on a busy machine.
    testTimeout: 60_000,
    hookTimeout: 60_000,
    expect: { poll: { timeout: 10_000 } },
    env: { TZ: 'Asia/Shanghai' },
    server: { deps: { inline: ['vant'] } },
  },
})
