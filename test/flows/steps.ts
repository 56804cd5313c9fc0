import { readFileSync } from 'node:fs'
import { expect } from 'vitest'
import type { ApiResponse } from '@/util/request'
import { moveTo, office, people, phoneOf, tapEntry, type Phone } from './app'

// What many flows have to do, such as signing in, opening a service or holding back an answer.

type Person = { phone: string }

/**
 * Signs in as this person, and moves to an area with the classic home, the older of the two home tabs. Only there can
 * pickup codes and asset labels be scanned.
 */
export async function inClassicHome(person: Person) {
  const phone = await phoneOf(person)
  await moveTo(phone, '云谷园区')
  return phone
}

/** Opens a service from any tab, by way of the tab 服务. */
export async function openService(phone: Phone, entry: string, route?: string) {
  await phone.tapAll('服务', entry)
  if (route) await phone.isAt(route)
}

/** Signs in as this person, and opens a service. */
export async function atService(person: Person, entry: string, route?: string) {
  const phone = await phoneOf(person)
  await openService(phone, entry, route)
  return phone
}

/** Opens an entry of the enterprise home from any tab. */
export async function openManaged(phone: Phone, entry: string, route?: string) {
  await phone.tap('服务')
  await tapEntry(phone, '企业管理', '/pages/enterprise/index')
  await phone.tap(entry)
  if (route) await phone.isAt(route)
}

/** Opens the tab "我", and taps through the guide that it shows at the first visit. */
export async function openMe(phone: Phone) {
  await phone.open('/pages/tabBars/user')
  await phone.tapAll('下一步', '知道了')
}

/** Goes from the portal's home to the order form of a voucher, of which three are left. */
export async function chooseVoucher(phone: Phone) {
  await phone.tap('周边服务')
  await phone.isAt('/pages/special-around/index')
  await phone.tap('半日咖啡')
  await phone.isAt('/pages/special-around/provider/detail')
  await phone.top.locator('.detail-voucher', { hasText: '早餐折扣券' }).getByRole('button').click()
  await phone.isAt('/pages/special-around/order/settlement')
}

/** Waits for the dialog with these words, and answers it with "确定". */
export async function agreeTo(phone: Phone, words: string | RegExp) {
  await phone.sees(words)
  await phone.tap('确定')
}

export async function tapAndAgree(phone: Phone, button: string, words: string) {
  await phone.tap(button)
  await agreeTo(phone, words)
}

export const tapInCard = (phone: Phone, text: string, name: string) =>
  phone.card(text).getByRole('button', { name }).click()

export async function search(phone: Phone, placeholder: string, text: string) {
  await phone.type(placeholder, text)
  await phone.page.keyboard.press('Enter')
}

/** How many times this amount (in fen) was charged. */
export const timesCharged = async (fen: number) =>
  ((await office('charges')) as { fee: number }[]).filter(({ fee }) => fee === fen).length

/** Lets the backend refuse the next call of an operation. */
export const refuseOnce = (operation: string, msg?: string, code = 300) =>
  office('fault', { operation, code, msg, times: 1 })

/** Holds back the calls of an operation until `release`. `asked` settles when the phone has sent the first one. */
export async function hold(phone: Phone, operation: string) {
  let release = () => {}
  const released = new Promise<void>(resolve => (release = resolve))
  await phone.page.route(`**${operation}*`, async route => {
    await released
    await route.continue()
  })
  return { asked: phone.page.waitForRequest(`**${operation}*`), release }
}

/**
 * Lets the backend answer the next call of an operation, but holds the answer back until `release`. If that is given a
 * refusal, the phone gets this instead. `given` settles when the backend has answered.
 */
export async function holdAnswer(phone: Phone, operation: string) {
  let release = (_refusal?: ApiResponse) => {}
  const released = new Promise<ApiResponse | undefined>(resolve => (release = resolve))
  let isFirst = true
  const given = new Promise<void>(answered =>
    phone.page.route(`**${operation}*`, async route => {
      // Let later requests pass instead of removing the route after the first one: Playwright might lose a request that
      // the app sends while the route is being removed.
      if (!isFirst) return route.continue()
      isFirst = false
      const response = await route.fetch()
      answered()
      const refusal = await released
      await route.fulfill(refusal ? { json: refusal } : { response })
    }),
  )
  return { given, release }
}

/** Loses the answer to the next call of an operation, though the backend does what the call asks. */
export const loseAnswer = (phone: Phone, operation: string) =>
  phone.page.route(`**${operation}`, route => route.fetch().then(() => route.abort()), { times: 1 })

/** Opens the part 地址粘贴板 of the address form. Waits until it has unfolded: a tap before that may miss its button. */
export async function unfoldPasteBox(phone: Phone) {
  await phone.tap('地址粘贴板')
  await phone.top.locator('.van-collapse-item__wrapper:not([style*=height])').waitFor()
}

/** Scans a code from the home tab, by typing it into the stand-in for the scanner. */
export async function scan(phone: Phone, code: string, route?: string) {
  await phone.isAt('/pages/tabBars/home')
  await phone.tapAll('扫一扫', '输入')
  await phone.page.getByLabel('二维码内容').fill(code)
  await phone.tap('确定')
  if (route) await phone.isAt(route)
}

interface ChosenFile {
  name: string
  mimeType: string
  buffer: Buffer
}

export const photo: ChosenFile = {
  name: 'photo.svg',
  mimeType: 'image/svg+xml',
  buffer: Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="40" height="40"><path d="M0 0h40v40H0z"/></svg>'),
}

export const film: ChosenFile = {
  name: 'film.webm',
  mimeType: 'video/webm',
  buffer: readFileSync('sandbox/kit/films/engineer.webm'),
}

/** Scans a code from the home tab, by choosing a picture of it from the album. */
export async function scanPicture(phone: Phone, buffer: Buffer) {
  await phone.tap('扫一扫')
  await chooseFiles(phone, [{ name: 'code.png', mimeType: 'image/png', buffer }], '相册')
}

/** Opens the file chooser by these taps, and chooses the files in it. */
export async function chooseFiles(phone: Phone, files: ChosenFile[], ...taps: string[]) {
  const [chooser] = await Promise.all([phone.page.waitForEvent('filechooser'), phone.tapAll(...taps)])
  await chooser.setFiles(files)
}

export const addPhoto = (phone: Phone) => chooseFiles(phone, [photo], '添加')

export const sheetsClosed = (phone: Phone) =>
  expect.poll(() => phone.page.locator('.van-popup:visible:not(.van-toast)').count()).toBe(0)

/** Taps a row, and then what is to be chosen in the sheet that opens. Waits until the sheet has closed. */
export async function pickInSheet(phone: Phone, ...taps: string[]) {
  for (const text of taps) {
    await phone.rests()
    await phone.top.getByText(text, { exact: true }).filter({ visible: true }).last().click()
  }
  await sheetsClosed(phone)
}

/** Opens the picker of a row, and confirms the given entry, or else the one that is selected when the picker opens. */
export async function pick(phone: Phone, row: string, entry?: string) {
  await phone.tap(row)
  await phone.rests()
  const wheels = phone.page.locator('.van-picker:visible')
  if (entry) {
    await wheels.getByText(entry, { exact: true }).click()
    await wheels.locator('.van-picker-column__item--selected', { hasText: entry }).waitFor()
  }
  await wheels.locator('.van-picker__confirm').click()
  await wheels.waitFor({ state: 'hidden' })
}

/** Calls `step`, such as a tap, and returns the body of the request that the phone then sends to `path`. */
export async function sentBy(phone: Phone, path: string, step: () => Promise<unknown>) {
  const [request] = await Promise.all([phone.page.waitForRequest(request => request.url().includes(path)), step()])
  return request.postDataJSON()
}

/** Shares the page on top with a friend, and returns the link. */
export async function sharedLink(phone: Phone) {
  await phone.page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await phone.tapAll('分享', '微信好友')
  await phone.sees('链接已复制')
  return phone.page.evaluate(() => navigator.clipboard.readText())
}

/** Signs in as this person, and opens the tab 服务 of the classic home. */
export async function atServices(person: { phone: string }) {
  const phone = await inClassicHome(person)
  await phone.tap('服务')
  await phone.isAt('/pages/tabBars/service')
  return phone
}

export async function atEnterpriseHome() {
  const phone = await atServices(people.lin)
  await tapEntry(phone, '企业管理', '/pages/enterprise/index')
  return phone
}

/** Opens the picker of a row, moves its first column on by `steps` entries, and confirms. */
export async function turn(phone: Phone, row: string, steps = 0) {
  await phone.tap(row)
  await phone.rests()
  const picker = phone.top.locator('.van-picker')
  for (let step = 0; step < steps; step += 1) {
    await picker.locator('.van-picker-column__item--selected + li').first().click()
  }
  await picker.locator('.van-picker__confirm').click()
  await picker.waitFor({ state: 'detached' })
}
