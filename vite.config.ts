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

/** Vant's styles, which the development server prepares at its start: found one by one, each would reload the page. */
const vantStyles = readdirSync('node_modules/vant/es')
  .filter(name => existsSync(`node_modules/vant/es/${name}/style/index.mjs`))
  .map(name => `vant/es/${name}/style/index`)

/** Makes `<van-field>` and `<van-stepper>` the app's own versions; it has to come before Vant's resolver. */
function keptInput(name: string) {
  const kind = /^Van(Field|Stepper)$/.exec(name)?.[1]
  if (!kind) return undefined
  const sideEffects = `vant/es/${kind.toLowerCase()}/style/index`
  return { name: `Kept${kind}`, from: `@/components/kept-field/Kept${kind}`, sideEffects }
}

export default defineConfig({
  base: './',
  // A second development server needs a cache of its own.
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
    // One file holds all code that the first screen needs, one the classic home, and one what loads when a user picks a
    // file: each further request costs more time than the larger file.
    rolldownOptions: {
      // A name from `@/platform` or `@/store` brings only its own module, so the start carries no camera or payment.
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
    // Loading a page's modules takes its time on a busy machine.
    testTimeout: 60_000,
    hookTimeout: 60_000,
    expect: { poll: { timeout: 10_000 } },
    env: { TZ: 'Asia/Shanghai' },
    server: { deps: { inline: ['vant'] } },
  },
})
