import { expect } from 'vitest'
import { moveTo, phoneOf, type Phone } from './app'

// What people do alike in many features.

type Person = { phone: string }

/** Somebody's phone in the classic home, which alone scans pickup codes and asset labels. */
export async function inClassicHome(person: Person) {
  const phone = await phoneOf(person)
  await moveTo(phone, '云谷园区')
  return phone
}

/** From a tab, by way of the one with all services. */
export async function openService(phone: Phone, entry: string, route?: string) {
  await phone.tapAll('服务', entry)
  if (route) await phone.isAt(route)
}

/** Somebody's phone with a service open. */
export async function atService(person: Person, entry: string, route?: string) {
  const phone = await phoneOf(person)
  await openService(phone, entry, route)
  return phone
}

/** From the home tab; the code is typed into the scanner. */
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

/** Answers the file chooser that the taps bring up. */
export async function chooseFiles(phone: Phone, files: ChosenFile[], ...taps: string[]) {
  const [chooser] = await Promise.all([phone.page.waitForEvent('filechooser'), phone.tapAll(...taps)])
  await chooser.setFiles(files)
}

export const addPhoto = (phone: Phone) => chooseFiles(phone, [photo], '添加')

export const sheetsClosed = (phone: Phone) =>
  expect.poll(() => phone.page.locator('.van-popup:visible:not(.van-toast)').count()).toBe(0)

/** Taps a row and then its way through the sheet that opens, until that has closed. */
export async function pickInSheet(phone: Phone, ...taps: string[]) {
  for (const text of taps) {
    await phone.rests()
    await phone.top.getByText(text, { exact: true }).filter({ visible: true }).last().click()
  }
  await sheetsClosed(phone)
}

/** Opens the wheels of a row and takes what they show, or the entry named. */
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

/** The body of the request that a step sends to an operation. */
export async function sentBy(phone: Phone, path: string, step: () => Promise<unknown>) {
  const [request] = await Promise.all([phone.page.waitForRequest(request => request.url().includes(path)), step()])
  return request.postDataJSON()
}

/** Shares the page on top with a friend; answers the link. */
export async function sharedLink(phone: Phone) {
  await phone.page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await phone.tapAll('分享', '微信好友')
  await phone.sees('链接已复制')
  return phone.page.evaluate(() => navigator.clipboard.readText())
}
