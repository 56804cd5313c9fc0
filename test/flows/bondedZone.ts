import type { Phone } from './app'
import { inClassicHome, photo } from './steps'

/** Signs in as `person`, and opens the start page of the bonded zone from the classic home. */
export async function atPortal(person: { phone: string }) {
  const phone = await inClassicHome(person)
  await phone.tap('保税专区')
  await phone.isAt('/pages/home/bonded/index')
  return phone
}

export async function addPhotoTo(phone: Phone, uploader = 0) {
  const tiles = phone.top.locator('.upload-tiles').nth(uploader)
  const chooser = phone.page.waitForEvent('filechooser')
  await tiles.getByRole('button', { name: '添加' }).click()
  await (await chooser).setFiles(photo)
  await tiles.locator('img').first().waitFor()
}
