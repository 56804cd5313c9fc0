import { needPackages, run } from './lib/need.mjs'
import { warnOfSettings } from './lib/parkSettings.mjs'

// The app for a park. `vite build` alone makes one for the local backend, with everything played.
needPackages()
const { loadEnv } = await import('vite')
const settings = loadEnv('production', process.cwd(), 'VITE_')
if (!settings.VITE_API_BASE_URL) {
  console.error(`VITE_API_BASE_URL is not set, so the app would only play payments and outside services.
Name the park's backend: VITE_API_BASE_URL=https://park.example.com/customer npm run build
To try the app with its local backend, run npm start.`)
  process.exit(1)
}
warnOfSettings(settings)
process.exitCode = run('npx', ['--no-install', 'vite', 'build', ...process.argv.slice(2)]) ? 0 : 1
