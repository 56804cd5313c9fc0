import { moveTo, phoneOf, type Phone } from './app'

const photo = Buffer.from(
  '<svg xmlns="http://www.w3.org/2000/svg" width="40" height="40"><path d="M0 0h40v40H0z"/></svg>',
)

/** Somebody's phone, with the portal of the bonded zone on top. */
export async function atPortal(person: { phone: string }) {
  const phone = await phoneOf(person)
  await moveTo(phone, '云谷园区')
  await phone.tap('保税专区')
  await phone.isAt('/pages/home/bonded/index')
  return phone
}

export async function addPhoto(phone: Phone, uploader = 0) {
  const tiles = phone.top.locator('.upload-tiles').nth(uploader)
  const chooser = phone.page.waitForEvent('filechooser')
  await tiles.getByRole('button', { name: '添加' }).click()
  await (await chooser).setFiles({ name: 'photo.svg', mimeType: 'image/svg+xml', buffer: photo })
  await tiles.locator('img').first().waitFor()
}

/** Opens the wheels of a row and takes what they show, or the entry named. */
export async function pick(phone: Phone, label: string, entry?: string) {
  await phone.tap(label)
  const wheels = phone.page.locator('.van-picker').filter({ visible: true })
  if (entry) await wheels.getByText(entry, { exact: true }).click()
  await wheels.locator('.van-picker__confirm').click()
  await wheels.waitFor({ state: 'hidden' })
}
