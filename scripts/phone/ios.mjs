import { readFileSync, writeFileSync } from 'node:fs'
import { edit, nativeSource } from './edit.mjs'

const project = 'ios/App/App.xcodeproj/project.pbxproj'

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

const entries = [
  ...Object.entries(reasons).map(([key, text]) => `\t<key>${key}</key>\n\t<string>${text}</string>`),
  // Stored files have an http address.
  '\t<key>NSAppTransportSecurity</key>\n\t<dict>\n\t\t<key>NSAllowsArbitraryLoads</key>\n\t\t<true/>\n\t</dict>',
  // Outside sites hand over to no app that is not named here.
  '\t<key>LSApplicationQueriesSchemes</key>\n\t<array>\n\t\t<string>weixin</string>\n\t\t<string>alipay</string>\n\t\t<string>alipays</string>\n\t</array>',
  // Without it an iPad would turn to landscape.
  '\t<key>UIRequiresFullScreen</key>\n\t<true/>',
  // The app has no dark mode.
  '\t<key>UIUserInterfaceStyle</key>\n\t<string>Light</string>',
]

/** Xcode packs only what the project lists. */
function listInProject(name) {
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

export function editIos({ version, versionCode }) {
  writeFileSync('ios/App/App/PrivacyInfo.xcprivacy', nativeSource('PrivacyInfo.xcprivacy'))
  listInProject('PrivacyInfo.xcprivacy')
  edit(
    'ios/App/App/SceneDelegate.swift',
    [/import Capacitor(\nimport WebKit)?/, 'import Capacitor\nimport WebKit'],
    [/rootViewController = \w+\(\)/, 'rootViewController = AppViewController()'],
    [/(\nclass AppViewController[^]*)?$/, () => `\n${nativeSource('AppViewController.swift')}`],
  )
  edit(
    'ios/App/App/Info.plist',
    [/(<key>CFBundleDevelopmentRegion<\/key>\s*<string>).*?</, '$1zh-Hans<'],
    [/(\n\t<key>NSCameraUsageDescription[^]*)?\n<\/dict>\s*<\/plist>/, `\n${entries.join('\n')}\n</dict>\n</plist>`],
  )
  edit(
    project,
    [/MARKETING_VERSION = .*;/g, `MARKETING_VERSION = ${version};`],
    [/CURRENT_PROJECT_VERSION = .*;/g, `CURRENT_PROJECT_VERSION = ${versionCode};`],
    // Older web views know no color-mix(), which many of the app's colours are made with.
    [/IPHONEOS_DEPLOYMENT_TARGET = .*;/g, 'IPHONEOS_DEPLOYMENT_TARGET = 16.2;'],
  )
}
