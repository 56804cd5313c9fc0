import { existsSync, readFileSync } from 'node:fs'
import { networkAddress } from './lib/address.mjs'
import { needPackages, run } from './lib/need.mjs'
import { warnOfSettings } from './lib/parkSettings.mjs'
import { editAndroid } from './phone/android.mjs'
import { must, stop } from './phone/edit.mjs'
import { editIos } from './phone/ios.mjs'

// Makes the projects for Android and iOS, or brings them up to date: `npm run phone`, or `npm run phone android`.
needPackages()
const { loadEnv } = await import('vite')
const readJson = file => JSON.parse(readFileSync(file, 'utf8'))
const platforms = ['android', 'ios'].filter(name => !process.argv[2] || process.argv[2] === name)

const { version } = readJson('package.json')
const versionCode = Number(version.replaceAll('.', ''))
// Android installs no lower code over a higher one, and none above 2100000000 at all.
if (!(versionCode >= 2012502006 && versionCode <= 2100000000)) {
  console.error(
    `Version ${version} cannot be installed over 2.0.12502006: raise the last number only, to 99999999 at most.`,
  )
  process.exit(1)
}

const shellVersion = readJson('node_modules/@capacitor/android/package.json').version
/** The shell's command line wants a newer Node than the app does. */
const capacitor = (...args) =>
  run(
    'npx',
    [
      '--yes',
      ...(Number(process.versions.node.split('.')[0]) < 22 ? ['-p', 'node@24'] : []),
      '-p',
      `@capacitor/cli@${shellVersion}`,
      'cap',
      ...args,
    ],
    { env: { ...process.env, npm_config_loglevel: 'error' } },
  )

// Who names a local backend wants that one, whatever the park has set.
const settings = loadEnv(process.env.VITE_LOCAL_BACKEND ? 'production' : 'park', process.cwd(), 'VITE_')
if (!settings.VITE_API_BASE_URL) {
  settings.VITE_LOCAL_BACKEND ??= `http://${networkAddress() ?? 'localhost'}:5173`
  console.log(`The app will use the local backend at ${settings.VITE_LOCAL_BACKEND}.
Start that with: npm start -- --phones
VITE_API_BASE_URL names that of a park.`)
} else if (!/^https?:/.test(settings.VITE_API_BASE_URL)) {
  stop('VITE_API_BASE_URL: a phone needs the whole address, with https://')
}
must(
  run('npx', ['--no-install', 'vite', 'build', '--logLevel', 'warn'], { env: { ...process.env, ...settings } }),
  'The build',
)

for (const platform of platforms) {
  console.log(`\n— ${platform}`)
  must(capacitor(existsSync(platform) ? 'sync' : 'add', platform), `The project for ${platform}`)
  const editProject = platform === 'android' ? editAndroid : editIos
  editProject({ version, versionCode })
}
console.log('\n— icons and splash screens')
must(
  run(
    'npx',
    ['--yes', '@capacitor/assets@4', 'generate', '--assetPath', 'art/phone', ...platforms.map(name => `--${name}`)],
    { stdio: ['ignore', 'ignore', 'inherit'] },
  ),
  'Drawing icons and splash screens',
)

console.log(`\nVersion ${version} is ready:`)
if (platforms.includes('android'))
  console.log('  Android  open the folder android in Android Studio, or run ./gradlew assembleDebug there')
if (platforms.includes('ios')) console.log('  iOS      open ios/App/App.xcodeproj in Xcode')
if (settings.VITE_API_BASE_URL) warnOfSettings(settings)
