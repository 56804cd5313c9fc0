import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { stop } from '../lib/need.mjs'
import { atLeast, edit, escaped, nativeSource, writeOwnLines } from './edit.mjs'

const folder = 'ios/App/App'
const project = 'ios/App/App.xcodeproj/project.pbxproj'
const ownSources = ['AppViewController.swift', 'QuitPlugin.swift', 'SettingsPlugin.swift']
const privacy = 'PrivacyInfo.xcprivacy'

const album =
  '便于您使用该功能上传您的照片/图片/视频及用于更换头像、发布评论/分享、下载等场景中读取和写入相册和文件内容。'
const position = '为您提供精确的定位及导航服务'
const reasons = {
  NSCameraUsageDescription:
    '为了您使用摄像头，并在意见反馈、传头像等功能使用拍摄照片，我们需要访问您终端设备的摄像头权限。',
  NSMicrophoneUsageDescription: '为了您在拍摄视频时录制声音，我们需要访问您终端设备的麦克风权限。',
  NSPhotoLibraryUsageDescription: album,
  NSPhotoLibraryAddUsageDescription: album,
  NSLocationWhenInUseUsageDescription: position,
  NSLocationAlwaysAndWhenInUseUsageDescription: position,
}

const entries = {
  ...Object.fromEntries(Object.entries(reasons).map(([key, text]) => [key, `<string>${text}</string>`])),
  // Allow plain http, which the addresses of stored files may use.
  NSAppTransportSecurity: '<dict><key>NSAllowsArbitraryLoads</key><true/></dict>',
  // List WeChat and Alipay, so that websites shown in the app can open them, for instance for a payment.
  LSApplicationQueriesSchemes: '<array><string>weixin</string><string>alipay</string><string>alipays</string></array>',
  // An iPad lets the app lock its screen to portrait only if the app requires the full screen.
  UIRequiresFullScreen: '<true/>',
  // Ignore the phone's dark mode: the app's colours come from its own themes.
  UIUserInterfaceStyle: '<string>Light</string>',
  // Declare that the app uses no encryption that needs export documents. Without this line, the store would ask about
  // encryption at each release.
  ITSAppUsesNonExemptEncryption: '<false/>',
}
const plistLines = Object.fromEntries(
  Object.entries(entries).map(([name, value]) => [`<key>${name}</key>`, `<key>${name}</key>\n${value}`]),
)

/** Adds a file to the list in the Xcode project, since Xcode builds and packs only what is listed there. */
function listInProject(name, number, type, phase, neighbour) {
  if (readFileSync(project, 'utf8').includes(name)) return
  const id = part => `7E57A11D${String(2 * number + part).padStart(16, '0')}`
  const file = `${id(1)} /* ${name} */`
  const built = `${id(2)} /* ${name} in ${phase} */`
  edit(
    project,
    [/\/\* End PBXBuildFile/, `\t\t${built} = {isa = PBXBuildFile; fileRef = ${file}; };\n$&`],
    [
      /\/\* End PBXFileReference/,
      `\t\t${file} = {isa = PBXFileReference; lastKnownFileType = ${type}; path = ${name}; sourceTree = "<group>"; };\n$&`,
    ],
    [/^(\t+)\w+ \/\* Info\.plist \*\/,$/m, `$&\n$1${file},`],
    [new RegExp(`^(\\t+)\\w+ /\\* ${neighbour} in ${phase} \\*/,$`, 'm'), `$&\n$1${built},`],
  )
}

/**
 * Adapts a project that has just been made. Later runs do not call this function, since the park's own developers may
 * have changed these parts of the project by then.
 */
function adaptTemplate() {
  const scene = `${folder}/SceneDelegate.swift`
  if (readFileSync(scene, 'utf8').includes('class AppViewController'))
    stop(`The app's classes have files of their own now: remove them from ${scene}, from AppViewController on.`)
  edit(scene, [/rootViewController = \w+\(\)/, 'rootViewController = AppViewController()'])
  edit(`${folder}/Info.plist`, [/(<key>CFBundleDevelopmentRegion<\/key>\s*<string>).*?</, '$1zh-Hans<'])
  writeFileSync(`${folder}/${privacy}`, nativeSource(privacy))
}

export function editIos({ appId, appName, version, versionCode }) {
  if (!existsSync(`${folder}/${ownSources[0]}`)) adaptTemplate()
  listInProject(privacy, 0, 'text.xml', 'Resources', 'public')
  ownSources.forEach((name, index) => {
    writeFileSync(`${folder}/${name}`, nativeSource(name))
    listInProject(name, index + 1, 'sourcecode.swift', 'Sources', 'AppDelegate.swift')
  })
  writeOwnLines(`${folder}/Info.plist`, '</dict>', '\t', plistLines)
  edit(`${folder}/Info.plist`, [
    /(<key>CFBundleDisplayName<\/key>\s*<string>)[^<]*/,
    (_, start) => start + escaped(appName),
  ])
  edit(
    project,
    // Set only the ID of the app itself. What a park adds to the project, such as a widget, has an ID of its own that
    // begins with the app's.
    [/(INFOPLIST_FILE = App\/Info\.plist;[^}]*PRODUCT_BUNDLE_IDENTIFIER = )[^;]*/g, `$1${appId}`],
    [/MARKETING_VERSION = .*;/g, `MARKETING_VERSION = ${version};`],
    [/CURRENT_PROJECT_VERSION = .*;/g, `CURRENT_PROJECT_VERSION = ${versionCode};`],
    // Require iOS 15.6: older web views cannot run the app, and every phone with iOS 15 can be updated to it.
    [/IPHONEOS_DEPLOYMENT_TARGET = (.*);/g, atLeast(15.6)],
  )
  // The plugin `inappbrowser` names this folder in its `Package.swift`, but does not ship it. Make the folder, since
  // Xcode may refuse the plugin otherwise.
  mkdirSync('node_modules/@capgo/inappbrowser/ios/Tests/InAppBrowserPluginTests', { recursive: true })
}
