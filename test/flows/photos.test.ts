/*
 * Checks what happens to photos that a user adds to the complaint form, and to the form itself if
 * the app ends meanwhile. The first test builds a JPEG with camera data, adds it through the form
 * and inspects the picture that the tile shows. The second restarts the app while the camera is
 * open, and follows which page comes up.
 */
import { expect, test } from 'vitest'
import { people, phoneOf, signIn, useApp, type Phone } from './app'
import { shellPhone } from './shellPhone'
import { chooseFiles } from './steps'

useApp()

/** A picture of 80 × 40 whose camera data (EXIF) say that it has to be turned upright, and where it was taken. */
async function uprightPhoto({ page }: Phone) {
  const text = await page.evaluate(() =>
    Object.assign(document.createElement('canvas'), { width: 80, height: 40 }).toDataURL('image/jpeg'),
  )
  const picture = Buffer.from(text.split(',')[1]!, 'base64')
  const turned = 'MM\0*\0\0\0\x08\0\x01\x01\x12\0\x03\0\0\0\x01\0\x06\0\0\0\0\0\0'
  const note = Buffer.from(`Exif\0\0${turned}N 22.54 E 113.95`, 'latin1')
  // The length counts its own two bytes: a note of 48 bytes gives 50. The high byte is fixed at 0,
  // so the note may have at most 253 bytes.
  const head = Buffer.from([0xff, 0xe1, 0, note.length + 2])
  // The camera data go right behind the two bytes with which a JPEG begins.
  return Buffer.concat([picture.subarray(0, 2), head, note, picture.subarray(2)])
}

test('a chosen photo is turned upright and loses the place where it was taken; a file that is no picture is refused', async () => {
  const phone = await phoneOf(people.chen)
  await phone.open('/pages/user/complain/index')
  const photo = { name: 'a.jpg', mimeType: 'image/jpeg', buffer: await uprightPhoto(phone) }
  // Make sure that the place is in the file at first; otherwise its absence at the end would prove
  // nothing.
  expect(photo.buffer.toString('latin1')).toContain('E 113.95')
  // The unreadable file comes first, to show that refusing it does not stop the photo after it:
  // the count becomes 1, not 0 or 2.
  await chooseFiles(phone, [{ ...photo, buffer: Buffer.from('no picture') }, photo], '添加')
  await phone.sees('无法读取该图片')
  await phone.sees('1/3')
  const sent = await phone.top.locator('.tile img').evaluate(async (tile: HTMLImageElement) => {
    await tile.decode()
    return { size: [tile.naturalWidth, tile.naturalHeight], text: await (await fetch(tile.src)).text() }
  })
  expect(sent.size).toEqual([40, 80])
  expect(sent.text).not.toMatch(/Exif|113\.95/)
})

test('a form opens again, and says why, if the phone has ended the app while the camera was open', async () => {
  // The camera never answers, so the app is still waiting for a photo when `start` runs again.
  const { phone, start } = await shellPhone({ 'Camera.takePhoto': () => new Promise(() => {}) })
  await start()
  await phone.isAt('/pages/login/login/index')
  await signIn(phone, people.chen.phone)
  await phone.isAt('/pages/tabBars/home')
  await phone.open('/pages/user/complain/index')
  await phone.tapAll('添加', '拍照')
  await start()
  await phone.isAt('/pages/user/complain/index')
  await phone.sees('拍照或选择文件时，手机关闭了应用，请重新填写本页')
  // The form is reopened only once: a further start leads to the home page.
  await start()
  await phone.isAt('/pages/tabBars/home')
})
