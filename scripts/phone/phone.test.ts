// @vitest-environment node
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { editAndroid } from './android.mjs'
import { renewLines } from './edit.mjs'
import { editIos } from './ios.mjs'

/**
 * Runs the editors of the Android and iOS projects on small templates in a temporary folder and
 * checks the text they leave. The first test writes the templates, runs both editors, changes
 * their result as a park would, then runs them twice more: with a new id and version code, and
 * with the same values again. The second test gives `renewLines` short texts and needs no files.
 * The paths are relative, so the first test depends on the working directory, which the hooks
 * switch to the temporary folder and back.
 */
const manifest = 'android/app/src/main/AndroidManifest.xml'
const gradle = 'android/app/build.gradle'
const variables = 'android/variables.gradle'
/**
 * Follows the first id. The test expects the Java code to keep this folder and package even after
 * the app's id has become `cn.park.second`.
 */
const classes = 'android/app/src/main/java/cn/park/first'
const activity = `${classes}/MainActivity.java`
const strings = 'android/app/src/main/res/values/strings.xml'
const styles = 'android/app/src/main/res/values/styles.xml'
const plist = 'ios/App/App/Info.plist'
const scene = 'ios/App/App/SceneDelegate.swift'
const project = 'ios/App/App.xcodeproj/project.pbxproj'

/** The files of new Android and iOS projects, reduced to the parts that `editAndroid` and `editIos` change. */
const template = {
  [manifest]: `<manifest>
    <application
        android:allowBackup="true">
    </application>

    <uses-permission android:name="android.permission.INTERNET" />
</manifest>
`,
  [gradle]: 'namespace = "cn.park.first"\napplicationId "cn.park.first"\nversionCode 1\nversionName "1.0"\n',
  [variables]: 'minSdkVersion = 24\n',
  [activity]: 'public class MainActivity extends BridgeActivity {}\n',
  [strings]: '<string name="app_name">First</string>\n',
  [styles]: `<style name="AppTheme.NoActionBar" parent="Theme.AppCompat.DayNight.NoActionBar">
</style>
<style name="AppTheme.NoActionBarLaunch" parent="Theme.SplashScreen">
</style>
`,
  [plist]: `<plist version="1.0">
<dict>
	<key>CFBundleDevelopmentRegion</key>
	<string>en</string>
	<key>CFBundleDisplayName</key>
	<string>First</string>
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
buildSettings = { INFOPLIST_FILE = App/Info.plist; PRODUCT_BUNDLE_IDENTIFIER = cn.park.first; }
buildSettings = { INFOPLIST_FILE = Widget/Info.plist; PRODUCT_BUNDLE_IDENTIFIER = cn.park.first.widget; }
`,
}

const home = process.cwd()
const folder = mkdtempSync(join(tmpdir(), 'phone-'))
beforeAll(() => process.chdir(folder))
afterAll(() => {
  // Leave the folder before deleting it, since Windows refuses to remove the working directory of
  // a process.
  process.chdir(home)
  rmSync(folder, { recursive: true })
})

const read = (file: string) => readFileSync(file, 'utf8')
const readAll = () => Object.fromEntries(Object.keys(template).map(file => [file, read(file)]))

/**
 * Neither editor is told a folder, so both depend on the working directory. The name has an
 * ampersand and an apostrophe to test how each file format escapes them.
 */
function run(versionCode: number, appId = 'cn.park.first') {
  const about = { appId, appName: "Tom & Jo's", version: '2.0.1', versionCode }
  editAndroid(about)
  editIos(about)
}

test('updating the Android and iOS projects keeps what a park has changed there, and repeats no line', () => {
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
    [plist, '<string>alipays</string>', '<string>alipays</string><string>tenpay</string>'],
    [scene, 'AppViewController()', 'ParkViewController()'],
    [project, '= 15.6', '= 17.0'],
  ]
  for (const [file, former, own] of byPark) {
    // `replace` changes nothing if `former` is missing, so the park's edit would be lost silently.
    // This also checks the first run: `= 26` and `= 15.6` are not in the templates, which have 24
    // and 15.0.
    expect(read(file)).toContain(former)
    writeFileSync(file, read(file).replace(former, own))
  }
  run(8, 'cn.park.second')
  // Without `former`, only the park's addition is left, so the second run may put lines between
  // the two. For `</manifest>`, that is the Bluetooth permission. `= 29` does not contain `= 26`
  // and is looked for whole.
  for (const [file, former, own] of byPark) expect(read(file)).toContain(own.replace(former, '').trim())
  expect(read(gradle)).toContain('versionCode 8\n')
  // Two pieces after the split mean exactly one occurrence. The template already has INTERNET, so
  // the editor must not add it again.
  for (const name of ['CAMERA"', 'INTERNET"']) expect(read(manifest).split(name)).toHaveLength(2)
  for (const name of ['NSCameraUsage', 'ITSAppUses']) expect(read(plist).split(name)).toHaveLength(2)
  expect(read(project).match(/QuitPlugin\.swift \*\/ = /g)).toHaveLength(1)

  for (const [file, text] of [
    [`${classes}/AppActivity.java`, 'package cn.park.first;'],
    [gradle, 'applicationId "cn.park.second"'],
    [strings, ">Tom &amp; Jo\\'s<"],
    [project, '= cn.park.second;'],
    [project, '= cn.park.first.widget;'],
    [plist, "<string>Tom &amp; Jo's</string>"],
  ])
    expect(read(file)).toContain(text)

  // A third run with the same values must leave every file of the template exactly as it was.
  const before = readAll()
  run(8, 'cn.park.second')
  expect(readAll()).toEqual(before)
})

// Each row has a title, the text inside `<all>`, the lines an earlier version wrote, and the
// expected text. A line written earlier but now missing is not added again: with `lamp` among the
// former lines, `<gate mine/>` stays alone.
test.each([
  ['a new project gets the app’s lines', '', {}, '<gate new/>\n<lamp/>'],
  [
    'a new version of the app renews its lines and adds others',
    '<gate old/>\n<park/>',
    { gate: '<gate old/>' },
    '<gate new/>\n<park/>\n<lamp/>',
  ],
  [
    'a new version of the app removes a line that it no longer needs',
    '<gate new/>\n<lamp/>\n<tree/>',
    { tree: '<tree/>' },
    '<gate new/>\n<lamp/>',
  ],
  [
    'a line that the park has changed stays as it is',
    '<gate mine/>',
    { gate: '<gate old/>', lamp: '<lamp/>' },
    '<gate mine/>',
  ],
  [
    'a line that the park has turned into a comment stays one',
    '<!--\n<gate old/>\n-->',
    { gate: '<gate old/>', lamp: '<lamp/>' },
    '<!--\n<gate new/>\n-->',
  ],
  [
    'the app’s line makes room for the one that the park has written itself',
    '<gate mine/>\n<gate old/>',
    { gate: '<gate old/>' },
    '<gate mine/>\n<lamp/>',
  ],
])('%s', (_case, text, former, renewed) => {
  const own = { gate: '\n<gate new/>', lamp: '\n<lamp/>' }
  const written = Object.fromEntries(Object.entries(former).map(([name, line]) => [name, `\n${line}`]))
  const once = renewLines(`<all>\n${text}\n</all>`, '</all>', own, written)
  expect(once).toBe(`<all>\n${renewed}\n</all>`)
  // The lines just written now count as the former ones, and renewing them again must change
  // nothing.
  expect(renewLines(once, '</all>', own, own)).toBe(once)
})
