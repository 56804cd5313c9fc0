import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { networkAddress } from './lib/address.mjs'
import { needPackages, run } from './lib/need.mjs'

// Makes the projects for Android and iOS, or brings them up to date: `npm run phone`, or `npm run phone android`.
needPackages()
const { loadEnv } = await import('vite')
const { version } = readJson('package.json')
const versionCode = version.replaceAll('.', '')
const platforms = ['android', 'ios'].filter(name => !process.argv[2] || process.argv[2] === name)

function readJson(file) {
  return JSON.parse(readFileSync(file, 'utf8'))
}

function must(works, what) {
  if (works) return
  console.error(`\n${what} did not work, see above.`)
  process.exit(1)
}

/** A project is edited again at each run, so a pattern must also fit its own result. */
function edit(file, ...edits) {
  let text = readFileSync(file, 'utf8')
  for (const [pattern, replacement] of edits) {
    must(pattern.test(text), `Editing ${file} (${pattern})`)
    text = text.replace(pattern, replacement)
  }
  writeFileSync(file, text)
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

const texts = {
  camera: '为了您使用摄像头，并在意见反馈、传头像等功能使用拍摄照片，我们需要访问您终端设备的摄像头权限。',
  microphone: '为了您在拍摄视频时录制声音，我们需要访问您终端设备的麦克风权限。',
  album: '便于您使用该功能上传您的照片/图片/视频及用于更换头像、发布评论/分享、下载等场景中读取和写入相册和文件内容。',
  position: '为您提供精确的定位及导航服务',
}

function editAndroid() {
  const permissions = [
    'INTERNET',
    'ACCESS_NETWORK_STATE',
    'CAMERA',
    'ACCESS_COARSE_LOCATION',
    'ACCESS_FINE_LOCATION',
    'VIBRATE',
    // A new version of the app is handed to the system's installer.
    'REQUEST_INSTALL_PACKAGES',
  ].map(name => `    <uses-permission android:name="android.permission.${name}" />`)
  const features = ['camera', 'location.gps'].map(
    name => `    <uses-feature android:name="android.hardware.${name}" android:required="false" />`,
  )
  const source = 'android/app/src/main'
  edit(
    `${source}/AndroidManifest.xml`,
    // Stored files have an http address.
    [
      /<application(\s+android:usesCleartextTraffic="true")?/,
      '<application\n        android:usesCleartextTraffic="true"',
    ],
    [
      /<!-- Permissions -->[^]*<\/manifest>/,
      ['<!-- Permissions -->', ...permissions, ...features, '</manifest>'].join('\n'),
    ],
  )
  edit(
    'android/app/build.gradle',
    [/versionCode \d+/, `versionCode ${versionCode}`],
    [/versionName ".*"/, `versionName "${version}"`],
  )
  // The scanner asks for it.
  edit('android/variables.gradle', [/minSdkVersion = \d+/, 'minSdkVersion = 26'])
  edit(`${source}/res/values/styles.xml`, [
    /(<style name="AppTheme.NoActionBarLaunch"[^>]*>)[^]*?(\s*<\/style>)/,
    `$1
        <item name="android:background">@drawable/splash</item>
        <item name="windowSplashScreenBackground">#FAFAFA</item>$2`,
  ])
  writeFileSync(
    `${source}/java/cn/kestrine/plus/MainActivity.java`,
    `package cn.kestrine.plus;

import android.os.Bundle;
import androidx.activity.EdgeToEdge;
import com.getcapacitor.BridgeActivity;

public class MainActivity extends BridgeActivity {
    @Override
    public void onCreate(Bundle savedInstanceState) {
        EdgeToEdge.enable(this);
        super.onCreate(savedInstanceState);
    }
}
`,
  )
}

/** Why the plugins for files, preferences and the badge use what Apple wants a reason for. */
const privacyReasons = { FileTimestamp: 'C617.1', UserDefaults: 'CA92.1' }

function writePrivacyManifest() {
  const entries = Object.entries(privacyReasons).map(
    ([category, reason]) => `    <dict>
      <key>NSPrivacyAccessedAPIType</key>
      <string>NSPrivacyAccessedAPICategory${category}</string>
      <key>NSPrivacyAccessedAPITypeReasons</key>
      <array><string>${reason}</string></array>
    </dict>`,
  )
  const name = 'PrivacyInfo.xcprivacy'
  writeFileSync(
    `ios/App/App/${name}`,
    `<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0">
<dict>
  <key>NSPrivacyTracking</key>
  <false/>
  <key>NSPrivacyAccessedAPITypes</key>
  <array>
${entries.join('\n')}
  </array>
</dict>
</plist>
`,
  )

  // Xcode packs only what the project lists.
  const project = 'ios/App/App.xcodeproj/project.pbxproj'
  if (readFileSync(project, 'utf8').includes(name)) return
  const file = `7E57A11D0000000000000001 /* ${name} */`
  const resource = `7E57A11D0000000000000002 /* ${name} in Resources */`
  edit(
    project,
    [/\/\* End PBXBuildFile/, `\t\t${resource} = {isa = PBXBuildFile; fileRef = ${file}; };\n$&`],
    [
      /\/\* End PBXFileReference/,
      `\t\t${file} = {isa = PBXFileReference; lastKnownFileType = text.xml; path = ${name}; sourceTree = "<group>"; };\n$&`,
    ],
    [/^(\t+)\w+ \/\* Info\.plist \*\/,$/m, `$&\n$1${file},`],
    [/^(\t+)\w+ \/\* public in Resources \*\/,$/m, `$&\n$1${resource},`],
  )
}

/** Declining a forced update ends the app, which no plugin does on iOS. */
const quitPlugin = `
class AppViewController: CAPBridgeViewController {
    override func capacitorDidLoad() {
        bridge?.registerPluginInstance(QuitPlugin())
    }
}

@objc(QuitPlugin)
public class QuitPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "QuitPlugin"
    public let jsName = "Quit"
    public let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "quit", returnType: CAPPluginReturnPromise)
    ]

    @objc func quit(_ call: CAPPluginCall) {
        exit(0)
    }
}
`

function editIos() {
  writePrivacyManifest()
  edit(
    'ios/App/App/SceneDelegate.swift',
    [/rootViewController = \w+\(\)/, 'rootViewController = AppViewController()'],
    [/(\nclass AppViewController[^]*)?$/, quitPlugin],
  )
  const entries = {
    NSCameraUsageDescription: texts.camera,
    NSMicrophoneUsageDescription: texts.microphone,
    NSPhotoLibraryUsageDescription: texts.album,
    NSPhotoLibraryAddUsageDescription: texts.album,
    NSLocationWhenInUseUsageDescription: texts.position,
    NSLocationAlwaysAndWhenInUseUsageDescription: texts.position,
  }
  const added = [
    ...Object.entries(entries).map(([key, text]) => `\t<key>${key}</key>\n\t<string>${text}</string>`),
    // Stored files have an http address.
    '\t<key>NSAppTransportSecurity</key>\n\t<dict>\n\t\t<key>NSAllowsArbitraryLoads</key>\n\t\t<true/>\n\t</dict>',
    // Without it an iPad would turn to landscape.
    '\t<key>UIRequiresFullScreen</key>\n\t<true/>',
  ]
  edit(
    'ios/App/App/Info.plist',
    [/(<key>CFBundleDevelopmentRegion<\/key>\s*<string>).*?</, '$1zh-Hans<'],
    [/(\n\t<key>NSCameraUsageDescription[^]*)?\n<\/dict>\s*<\/plist>/, `\n${added.join('\n')}\n</dict>\n</plist>`],
  )
  edit(
    'ios/App/App.xcodeproj/project.pbxproj',
    [/MARKETING_VERSION = .*;/g, `MARKETING_VERSION = ${version};`],
    [/CURRENT_PROJECT_VERSION = .*;/g, `CURRENT_PROJECT_VERSION = ${versionCode};`],
    // Older web views know no color-mix(), which many of the app's colours are made with.
    [/IPHONEOS_DEPLOYMENT_TARGET = .*;/g, 'IPHONEOS_DEPLOYMENT_TARGET = 16.2;'],
  )
}

const settings = { ...loadEnv('production', process.cwd(), 'VITE_') }
if (!settings.VITE_API_BASE_URL) {
  settings.VITE_LOCAL_BACKEND ??= `http://${networkAddress() ?? 'localhost'}:5173`
  console.log(`VITE_API_BASE_URL is not set: the app will use the local backend at ${settings.VITE_LOCAL_BACKEND}.`)
}
must(
  run('npx', ['--no-install', 'vite', 'build', '--logLevel', 'warn'], { env: { ...process.env, ...settings } }),
  'The build',
)

for (const platform of platforms) {
  console.log(`\n— ${platform}`)
  must(capacitor(existsSync(platform) ? 'sync' : 'add', platform), `The project for ${platform}`)
  if (platform === 'android') editAndroid()
  else editIos()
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
