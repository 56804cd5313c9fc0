import { existsSync, readFileSync, rmSync } from 'node:fs'
import { networkAddress } from './lib/address.mjs'
import { needPackages, run, stop } from './lib/need.mjs'
import { doubtsOf, faultsOf, identityOf } from './lib/parkSettings.mjs'
import { editAndroid } from './phone/android.mjs'
import { must } from './phone/edit.mjs'
import { editIos } from './phone/ios.mjs'

// `npm run phone` makes the projects for Android and iOS, or brings them up to date if they exist. `npm run phone
// android` does this only for Android.
needPackages()
const { loadEnv } = await import('vite')
const readJson = file => JSON.parse(readFileSync(file, 'utf8'))
const platforms = ['android', 'ios'].filter(name => !process.argv[2] || process.argv[2] === name)

const { version } = readJson('package.json')
const versionCode = Number(version.replaceAll('.', ''))
// Android refuses a version code that is lower than the installed one, which is at least 2012502006. Google Play
// refuses one above 2100000000.
if (!(versionCode >= 2012502006 && versionCode <= 2100000000))
  stop(`Version ${version} cannot be installed over 2.0.12502006: raise the last number only, to 99999999 at most.`)

const readSettings = mode => loadEnv(mode, process.cwd(), 'VITE_')
const identity = identityOf(readSettings('park'))
// If VITE_LOCAL_BACKEND is set, use no settings of the park except the app's ID and name: this app is to be tried with
// the local backend.
const settings = readSettings(process.env.VITE_LOCAL_BACKEND ? 'production' : 'park')
const signer = existsSync('update-key.pem') && readFileSync('update-key.pem')
const faults = faultsOf({ ...settings, ...identity }, { isForPhones: true, signer })
if (faults.length) stop(faults.join('\n'))

const shellVersion = readJson('node_modules/@capacitor/android/package.json').version
/** Runs Capacitor's command line, with a newer Node if this one is too old for it. */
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
    { env: { ...process.env, ...identity, npm_config_loglevel: 'error' } },
  )

if (!settings.VITE_API_BASE_URL) {
  settings.VITE_LOCAL_BACKEND ??= `http://${networkAddress() ?? 'localhost'}:5173`
  console.log(`The app will use the local backend at ${settings.VITE_LOCAL_BACKEND}.
Start that with: npm start -- --phones
VITE_API_BASE_URL names that of a park.`)
}
const env = { ...process.env, ...settings, ...identity }
must(run('npx', ['--no-install', 'vite', 'build', '--logLevel', 'warn'], { env }), 'The build')

// Phones refuse an update without a version file, so pack none if the file is missing. The build leaves it out if the
// backend's address or the update key is not set.
const isPackage = existsSync('dist/version.txt')
if (isPackage) {
  const { packBuild } = await import('./phone/pack.mjs')
  packBuild('dist', 'app.wgt')
  rmSync('app.wgt.sig', { force: true })
  if (signer) must(run('node', ['scripts/sign.mjs', 'app.wgt']), 'Signing the resource package')
}

for (const platform of platforms) {
  console.log(`\n— ${platform}`)
  must(capacitor(existsSync(platform) ? 'sync' : 'add', platform), `The project for ${platform}`)
  const editProject = platform === 'android' ? editAndroid : editIos
  editProject({ appId: identity.VITE_APP_ID, appName: identity.VITE_APP_NAME, version, versionCode })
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

console.log(`\nVersion ${version} of ${identity.VITE_APP_NAME} (${identity.VITE_APP_ID}) is ready:`)
if (platforms.includes('android'))
  console.log('  Android  open the folder android in Android Studio, or run ./gradlew assembleDebug there')
if (platforms.includes('ios')) console.log('  iOS      open ios/App/App.xcodeproj in Xcode')
if (isPackage)
  console.log(`  Update   app.wgt${signer ? ' and app.wgt.sig' : ', which is not signed: update-key.pem is missing'}`)
for (const doubt of doubtsOf(settings)) console.warn(doubt)
