import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { atLeast, edit, escaped, nativeSource, writeOwnLines } from './edit.mjs'

const source = 'android/app/src/main'
const gradle = 'android/app/build.gradle'

const permissions = [
  'INTERNET',
  'ACCESS_NETWORK_STATE',
  'CAMERA',
  'ACCESS_COARSE_LOCATION',
  'ACCESS_FINE_LOCATION',
  'VIBRATE',
  // Lets the app open the system's installer with a new version of itself.
  'REQUEST_INSTALL_PACKAGES',
]
/** Up to Android 10, the plugin for downloads fails without these permissions. */
const formerPermissions = ['READ_EXTERNAL_STORAGE', 'WRITE_EXTERNAL_STORAGE']
const features = ['camera', 'location.gps']

const declare = (element, name, limits = '') => [
  `android:name="${name}"`,
  `<${element} android:name="${name}"${limits} />`,
]
const declarations = Object.fromEntries([
  ...permissions.map(name => declare('uses-permission', `android.permission.${name}`)),
  ...formerPermissions.map(name =>
    declare('uses-permission', `android.permission.${name}`, ' android:maxSdkVersion="29"'),
  ),
  ...features.map(name => declare('uses-feature', `android.hardware.${name}`, ' android:required="false"')),
])

/**
 * Adapts an Android project that Capacitor has just made. Later runs of `npm run phone` do not call this function,
 * since the park may have changed these parts of the project by then.
 */
function adaptTemplate(classes) {
  edit(
    `${source}/AndroidManifest.xml`,
    // Allow plain http, which the addresses of stored files use.
    [
      /<application(\s+android:usesCleartextTraffic="true")?/,
      '<application\n        android:usesCleartextTraffic="true"',
    ],
    // Allow no backups, since they would hold the session and the door code.
    [/android:allowBackup="\w+"/, 'android:allowBackup="false"'],
  )
  edit(
    `${source}/res/values/styles.xml`,
    // Use Android's light theme even if the phone is in dark mode. Otherwise, the system bars could be dark, and hide
    // their icons, which are dark, too (`SystemBars` in `capacitor.config.ts`).
    [/(name="AppTheme\.NoActionBar" parent="Theme\.AppCompat)\.\w+/, '$1.Light'],
    [
      /(<style name="AppTheme\.NoActionBarLaunch"[^>]*>)[^]*?(\s*<\/style>)/,
      `$1
        <item name="android:windowNoTitle">true</item>
        <item name="android:windowActionBar">false</item>
        <item name="android:background">@drawable/splash</item>
        <item name="windowSplashScreenBackground">#FAFAFA</item>$2`,
    ],
  )
  edit(`${classes}/MainActivity.java`, [/extends (Bridge|App)Activity/, 'extends AppActivity'])
}

export function editAndroid({ appId, appName, version, versionCode }) {
  // The project's classes keep the package name with which the project was made, even if the app has another ID now.
  const [, namespace] = /namespace = "(.*)"/.exec(readFileSync(gradle, 'utf8'))
  const classes = `${source}/java/${namespace.replaceAll('.', '/')}`
  const ownActivity = `${classes}/AppActivity.java`
  if (!existsSync(ownActivity)) adaptTemplate(classes)
  writeFileSync(ownActivity, nativeSource('AppActivity.java').replace('PACKAGE', namespace))
  writeOwnLines(`${source}/AndroidManifest.xml`, '</manifest>', '    ', declarations)
  edit(`${source}/res/values/strings.xml`, [
    /(name="(?:app_name|title_activity_main)">)[^<]*/g,
    (_, start) => start + escaped(appName).replace(/['"]/g, '\\$&'),
  ])
  edit(
    gradle,
    [/applicationId .*/, `applicationId "${appId}"`],
    [/versionCode .*/, `versionCode ${versionCode}`],
    [/versionName .*/, `versionName "${version}"`],
  )
  // The scanner needs API 26, which is Android 8.
  edit('android/variables.gradle', [/minSdkVersion = (\d+)/, atLeast(26)])
}
