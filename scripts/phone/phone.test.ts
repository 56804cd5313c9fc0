// @vitest-environment node
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { editAndroid } from './android.mjs'
import { editIos } from './ios.mjs'

const manifest = 'android/app/src/main/AndroidManifest.xml'
const gradle = 'android/app/build.gradle'
const variables = 'android/variables.gradle'
const activity = 'android/app/src/main/java/cn/kestrine/plus/MainActivity.java'
const styles = 'android/app/src/main/res/values/styles.xml'
const plist = 'ios/App/App/Info.plist'
const scene = 'ios/App/App/SceneDelegate.swift'
const project = 'ios/App/App.xcodeproj/project.pbxproj'

/** What the edits touch of a project that has just been made. */
const template = {
  [manifest]: `<manifest>
    <application
        android:allowBackup="true">
    </application>

    <uses-permission android:name="android.permission.INTERNET" />
</manifest>
`,
  [gradle]: 'versionCode 1\nversionName "1.0"\n',
  [variables]: 'minSdkVersion = 24\n',
  [activity]: 'public class MainActivity extends BridgeActivity {}\n',
  [styles]: `<style name="AppTheme.NoActionBar" parent="Theme.AppCompat.DayNight.NoActionBar">
</style>
<style name="AppTheme.NoActionBarLaunch" parent="Theme.SplashScreen">
</style>
`,
  [plist]: `<plist version="1.0">
<dict>
	<key>CFBundleDevelopmentRegion</key>
	<string>en</string>
</dict>
</plist>
`,
  [scene]: 'window?.rootViewController = CAPBridgeViewController()\n',
  [project]: `/* End PBXBuildFile section */
/* End PBXFileReference section */
				504E /* Info.plist */,
				50B2 /* public in Resources */,
				504E /* AppDelegate.swift in Sources */,
				IPHONEOS_DEPLOYMENT_TARGET = 15.0;
				MARKETING_VERSION = 1.0;
				CURRENT_PROJECT_VERSION = 1;
`,
}

const home = process.cwd()
const folder = mkdtempSync(join(tmpdir(), 'phone-'))
beforeAll(() => process.chdir(folder))
afterAll(() => {
  process.chdir(home)
  rmSync(folder, { recursive: true })
})

const read = (file: string) => readFileSync(file, 'utf8')
const readAll = () => Object.fromEntries(Object.keys(template).map(file => [file, read(file)]))

function run(versionCode: number) {
  editAndroid({ version: '2.0.1', versionCode })
  editIos({ version: '2.0.1', versionCode })
}

test('what a park adds to the projects outlives every run, and the app’s own lines stand there once', () => {
  for (const [file, text] of Object.entries(template)) {
    mkdirSync(dirname(file), { recursive: true })
    writeFileSync(file, text)
  }
  run(7)
  const byPark: [file: string, former: string, own: string][] = [
    [manifest, '</manifest>', '<uses-permission android:name="android.permission.BLUETOOTH_CONNECT" />\n</manifest>'],
    [manifest, 'usesCleartextTraffic="true"', 'usesCleartextTraffic="false"'],
    [variables, '= 26', '= 29'],
    [activity, '{}', '{ void onCreate() { registerPlugin(PaymentPlugin.class); } }'],
    [styles, '</style>', '<item name="colorAccent">#123456</item></style>'],
    [plist, '<dict>', '<dict>\n\t<key>NSCameraUsageDescription</key>\n\t<string>扫码开门</string>'],
    [plist, '</dict>\n</plist>', '\t<key>CFBundleURLTypes</key>\n\t<array/>\n</dict>\n</plist>'],
    [scene, 'AppViewController()', 'ParkViewController()'],
    [project, '= 16.2', '= 17.0'],
  ]
  for (const [file, former, own] of byPark) {
    expect(read(file)).toContain(former)
    writeFileSync(file, read(file).replace(former, own))
  }
  run(8)
  for (const [file, former, own] of byPark) expect(read(file)).toContain(own.replace(former, '').trim())
  expect(read(gradle)).toContain('versionCode 8\n')
  for (const name of ['CAMERA"', 'INTERNET"']) expect(read(manifest).split(name)).toHaveLength(2)
  for (const name of ['NSCameraUsage', 'ITSAppUses']) expect(read(plist).split(name)).toHaveLength(2)
  expect(read(project).match(/QuitPlugin\.swift \*\/ = /g)).toHaveLength(1)

  const before = readAll()
  run(8)
  expect(readAll()).toEqual(before)
})
