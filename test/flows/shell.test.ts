/*
 * Runs the built app in a played phone shell and checks what depends on the native side: the back
 * key, a restart, a start without a network, the album and the installation of updates. A test
 * hands `shellPhone` the native methods it needs, and `start` then loads the app. `asked` lists
 * the native calls made so far, which lets a test prove that a file was opened or that none was.
 * The update tests write packages and signatures into one shared folder, under different names.
 */
import { spawnSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { strToU8, zipSync } from 'fflate'
import { afterAll, expect, test } from 'vitest'
import { packBuild } from '../../scripts/phone/pack.mjs'
import { office, people, signIn, useApp } from './app'
import { shellPhone } from './shellPhone'
import { agreeTo } from './steps'

useApp()

const folder = mkdtempSync(join(tmpdir(), 'packages-'))
afterAll(() => rmSync(folder, { recursive: true }))

/** Signs an update of the app with the script that parks use, and with the key that the tested build accepts. */
function signatureOf(name: string) {
  // The script runs inside `folder`, where it finds the key and the package, and it leaves the
  // signature beside them. `spawnSync` returns only when the script has ended, so the signature
  // can be read right away.
  writeFileSync(`${folder}/update-key.pem`, process.env.UPDATE_SIGNER!)
  spawnSync('node', [resolve('scripts/sign.mjs'), name], { cwd: folder, stdio: 'inherit' })
  return readFileSync(`${folder}/${name}.sig`)
}

test('in the phone shell, the back key closes a page; after a restart, the user is still signed in', async () => {
  const { phone, asked, start, tell } = await shellPhone()
  await start()
  await phone.isAt('/pages/login/login/index')
  await expect.poll(asked).toContain('SplashScreen.hide')
  await signIn(phone, people.lin.phone)
  await phone.isAt('/pages/tabBars/home')
  // Shows that requests took the way through the native side rather than the browser's own.
  expect(asked()).toContain('CapacitorHttp.request')

  await phone.tap('周边服务')
  await phone.isAt('/pages/special-around/index')
  await tell('backButton')
  await phone.isAt('/pages/tabBars/home')

  // This empties the web view's storage, so the app has to get the sign-in back from elsewhere,
  // such as the native `Preferences`, which outlast the restart.
  await start()
  await phone.isAt('/pages/tabBars/home')
  await phone.sees('周边服务')
})

test('after a start without a network, the sign-in page loads its captcha as soon as the phone is online', async () => {
  const { phone, start, joinNetwork } = await shellPhone()
  // Before the first start there are no listeners, so this only changes what the phone reports.
  // The later change to wifi also sends an event, and that alone must load the captcha, as nobody
  // taps 点击重试.
  await joinNetwork('none')
  await start()
  await phone.sees('点击重试')
  await joinNetwork('wifi')
  await phone.top.getByAltText('图片验证码').waitFor()
  // Failed loads are expected while offline; any other problem fails the test.
  expect(phone.problems.splice(0).filter(text => !text.includes('Failed to load resource'))).toEqual([])
})

test('a photo from the album of the phone reaches the backend as a picture', async () => {
  // The album answers with an address on the app's own origin, so the app must load the picture
  // from there before it can upload it.
  const { phone, start } = await shellPhone({
    'Camera.chooseFromGallery': () => ({ results: [{ webPath: 'https://localhost/static/images/coffee.png' }] }),
  })
  await start()
  await phone.isAt('/pages/login/login/index')
  await signIn(phone, people.chen.phone)
  await phone.isAt('/pages/tabBars/home')
  await phone.open('/pages/user/complain/index')
  await phone.type('请输入标题信息', '咖啡机缺水')
  await phone.type('请填写10个字以上的问题描述', '三楼的咖啡机从昨天起一直缺水。')
  await phone.tapAll('添加', '从相册选择')
  await phone.sees('1/3')
  await phone.tap('提交')
  await phone.sees('感谢您的反馈,请耐心等待通知结果~')
  await phone.open('/pages/user/complain/records')
  await phone.tap('咖啡机缺水')
  await phone.sees('附件：')
  expect(await phone.top.locator('img[src*="/upload/"]').getAttribute('src')).toMatch(/\.(png|jpeg)$/)
})

test('no link, attachment or unsigned update can install an app on the phone; an update that the park has signed can', async () => {
  const { phone, start, asked } = await shellPhone({
    'Filesystem.getUri': ({ path }) => ({ uri: `file:///cache/${path as string}` }),
    'Filesystem.readFile': () => ({ data: btoa('PK') }),
  })
  const openedFiles = () => asked().filter(name => name.startsWith('FileViewer.'))
  await start()
  await phone.isAt('/pages/login/login/index')
  await signIn(phone, people.chen.phone)
  await phone.isAt('/pages/tabBars/home')

  // The address of the app's own update page, with a package of the sender's choice. It is tried
  // as a link in an article and then as a direct change of the hash, and both must be refused.
  const dialog = `#/pages/update-modal/index?params=${JSON.stringify({ downUrl: 'http://evil.test/x.apk', packageType: 'apk' })}`
  await phone.open('/pages/service/optional-page/list-menu-detail', {
    'channel2_list-menu-detail': { record: { linkType: 0, content: `<a href='${dialog}'>领取红包</a>` } },
  })
  await phone.tap('领取红包')
  await phone.sees('链接无效，无法打开')
  await phone.page.evaluate(hash => void (location.hash = hash), dialog)
  await phone.sees('该页面只能从应用内打开')
  await phone.isAt('/pages/service/optional-page/list-menu-detail')

  // The name says pdf, but the path of the address ends in .apk, with plan.pdf only as its query.
  // The dialog shows the address, and the later check of `openedFiles` covers this attachment too.
  await phone.open('/pages/enterprise/reserve-room/detail', {
    'channel2_reserve-room_detail': {
      isActivity: 1,
      attachment: JSON.stringify([{ url: 'tool.apk?plan.pdf', name: 'plan.pdf' }]),
    },
  })
  await phone.tap('plan.pdf')
  await agreeTo(phone, 'tool.apk?plan.pdf')

  const apk = Buffer.from(zipSync({ 'assets/public/version.txt': strToU8('99.0.0') }))
  writeFileSync(`${folder}/app.apk`, apk)
  // The route below reads this variable at each request, so assigning it later changes what the
  // phone downloads.
  let signed = Buffer.from('')
  // Playwright asks the route added last first, so this one answers before the general route of
  // `shellPhone`.
  await phone.page.route('**/_capacitor_file_/**', route =>
    route.fulfill({ body: route.request().url().endsWith('.sig') ? signed : apk }),
  )
  await office('switch', { name: 'update', value: 'install' })
  await phone.open('/pages/user/setting/index')
  await phone.tap('检查更新')
  await phone.tap('立即更新')
  await phone.sees('更新失败')
  expect(openedFiles()).toEqual([])
  // The package stays the same and only its signature changes, so the signature alone decides
  // between 更新失败 and the opened file.
  signed = signatureOf('app.apk')
  await phone.tap('检查更新')
  await phone.tap('立即更新')
  await expect.poll(openedFiles).toEqual(['FileViewer.openDocumentFromLocalPath'])
})

test('a phone installs an update only if it is newer than the app and contains version.txt', async () => {
  // Keeps the paths of written files without everything up to a folder named by digits:
  // x/17/assets/start.js becomes assets/start.js.
  const written: string[] = []
  const { phone, start, asked } = await shellPhone({
    'Filesystem.getUri': ({ path }) => ({ uri: `file:///cache/${path as string}` }),
    'Filesystem.readFile': () => ({ data: btoa('PK') }),
    'Filesystem.readdir': () => ({ files: [] }),
    'Filesystem.writeFile': ({ path }) => void written.push((path as string).replace(/.*\/\d+\//, '')),
    'WebView.getServerBasePath': () => ({ path: '' }),
  })
  // Reads both files from disk at each request, so the phone gets whatever `update` packed last.
  await phone.page.route('**/_capacitor_file_/**', route =>
    route.fulfill({ path: `${folder}/app.wgt${route.request().url().endsWith('.sig') ? '.sig' : ''}` }),
  )
  async function update(build: string) {
    packBuild(build, `${folder}/app.wgt`)
    // Has to follow the packing, because the signature covers the bytes of the finished package.
    signatureOf('app.wgt')
    await phone.tap('立即更新')
  }
  await office('switch', { name: 'update', value: 'package' })
  await start()
  // A valid signature is not enough: this package is refused, and nothing of it is written.
  await update(process.env.DIST!)
  await phone.sees('更新失败')
  expect(written).toEqual([])

  // The names stand in alphabetical order, since the last check compares them with the sorted list
  // of written files.
  const files = { 'assets/start.js': '', 'index.html': '', 'version.txt': '2.0.0' }
  mkdirSync(`${folder}/build/assets`, { recursive: true })
  for (const [name, text] of Object.entries(files)) writeFileSync(`${folder}/build/${name}`, text)
  await update(`${folder}/build`)
  await phone.sees('已是最新版，不需要更新')
  await phone.page.getByText('立即更新').waitFor({ state: 'hidden' })
  expect(written).toEqual([])

  writeFileSync(`${folder}/build/version.txt`, '99.0.0')
  await start()
  await update(`${folder}/build`)
  // The next line does not wait, so all files must have been written by the time the app makes
  // this call.
  await expect.poll(asked).toContain('WebView.persistServerBasePath')
  expect(written.sort()).toEqual(Object.keys(files))
})
