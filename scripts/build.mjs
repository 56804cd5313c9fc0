import { needPackages, run, stop } from './lib/need.mjs'
import { doubtsOf, faultsOf } from './lib/parkSettings.mjs'

// Builds the app for a park, with the settings of `.env.park`. `vite build` alone does not read that file: it builds
// the app for the local backend, with payments and outside services that are only played.
needPackages()
const { loadEnv } = await import('vite')
const settings = loadEnv('park', process.cwd(), 'VITE_')
if (!settings.VITE_API_BASE_URL) {
  stop(`VITE_API_BASE_URL is not set, so the app would only play payments and outside services.
Name the park's backend: VITE_API_BASE_URL=https://park.example.com/customer npm run build
To try the app with its local backend, run npm start.`)
}
const faults = faultsOf(settings)
if (faults.length) stop(faults.join('\n'))
const build = ['--no-install', 'vite', 'build', '--mode', 'park', '--logLevel', 'warn', ...process.argv.slice(2)]
if (!run('npx', build)) process.exit(1)
console.log('The app is ready in dist/.')
for (const doubt of doubtsOf(settings)) console.warn(doubt)
