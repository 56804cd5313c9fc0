import { writeFileSync } from 'node:fs'
import { edit, nativeSource } from './edit.mjs'

const source = 'android/app/src/main'

const permissions = [
  'INTERNET',
  'ACCESS_NETWORK_STATE',
  'CAMERA',
  'ACCESS_COARSE_LOCATION',
  'ACCESS_FINE_LOCATION',
  'VIBRATE',
  // A new version of the app is handed to the system's installer.
  'REQUEST_INSTALL_PACKAGES',
]
/** Up to Android 10 the plugin for downloads loads nothing without them. */
const formerPermissions = ['READ_EXTERNAL_STORAGE', 'WRITE_EXTERNAL_STORAGE']
const features = ['camera', 'location.gps']

const declarations = [
  '<!-- Permissions -->',
  ...permissions.map(name => `<uses-permission android:name="android.permission.${name}" />`),
  ...formerPermissions.map(
    name => `<uses-permission android:name="android.permission.${name}" android:maxSdkVersion="29" />`,
  ),
  ...features.map(name => `<uses-feature android:name="android.hardware.${name}" android:required="false" />`),
]

export function editAndroid({ version, versionCode }) {
  edit(
    `${source}/AndroidManifest.xml`,
    // Stored files have an http address.
    [
      /<application(\s+android:usesCleartextTraffic="true")?/,
      '<application\n        android:usesCleartextTraffic="true"',
    ],
    // A backup would hold the session and the door code.
    [/android:allowBackup="\w+"/, 'android:allowBackup="false"'],
    [/<!-- Permissions -->[^]*<\/manifest>/, `${declarations.join('\n    ')}\n</manifest>`],
  )
  edit(
    'android/app/build.gradle',
    [/versionCode \d+/, `versionCode ${versionCode}`],
    [/versionName ".*"/, `versionName "${version}"`],
  )
  // The scanner asks for it.
  edit('android/variables.gradle', [/minSdkVersion = \d+/, 'minSdkVersion = 26'])
  edit(
    `${source}/res/values/styles.xml`,
    // The app has no dark mode, and its dark icons would stand on dark system bars.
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
  writeFileSync(`${source}/java/cn/kestrine/plus/MainActivity.java`, nativeSource('MainActivity.java'))
}
