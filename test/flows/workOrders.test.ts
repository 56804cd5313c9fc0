/*
 * Plays five stories at the service tab of the app, as a user in a browser: a repair, an incident
 * report, clocking in, a ferry discount and a demand for a site. Each test opens its own phone,
 * goes to the service through `openService`, fills in the form and submits it. `office` plays the
 * other side in between: it makes a named request fail, or moves a filed order to its next step.
 * The order of calls matters, because a step needs an order that has already been filed, and a
 * fault has to be set before the tap that meets it.
 */
import { expect, test } from 'vitest'
import { parkCentre } from '../../sandbox/places'
import { moveTo, newPhone, office, people, phoneOf, signIn, tapEntry, useApp, type Phone } from './app'
import { commonPassword } from '../../sandbox/people'

useApp()

/**
 * Lives in memory in the shape that `setFiles` accepts, so the tests need no picture on disk.
 */
const photo = {
  name: 'photo.svg',
  mimeType: 'image/svg+xml',
  buffer: Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="40" height="40"><path d="M0 0h40v40H0z"/></svg>'),
}

async function addPhotos(phone: Phone, ...taps: string[]) {
  // Start waiting before the taps, without `await`: the event fires only once, and a wait that
  // began after the last tap could miss it.
  const chooser = phone.page.waitForEvent('filechooser')
  for (const text of taps) await phone.tap(text)
  // The same picture goes in twice, which is why the counters read 2/3 for a repair and 2/5 for a
  // discount.
  await (await chooser).setFiles([photo, photo])
}

/** 云谷园区 has the tab with all services. */
async function openService(phone: Phone, entry: string, route: string) {
  await moveTo(phone, '云谷园区')
  await phone.tap('服务')
  await phone.isAt('/pages/tabBars/service')
  await phone.tap(entry)
  await phone.isAt(route)
}

/**
 * Toasts are popups to Vant as well, so they are left out: a message still on show must not hold
 * up the test.
 */
const sheetsClosed = (phone: Phone) =>
  expect.poll(() => phone.page.locator('.van-popup:visible:not(.van-toast)').count(), { timeout: 10_000 }).toBe(0)

/**
 * The first text opens the sheet and the others choose in it, level by level: '楼栋选择', then '3 号楼',
 * '12 层' and '1206'.
 */
async function pick(phone: Phone, ...taps: string[]) {
  // The same text can stand on the page and in the sheet. The last visible match is taken, and
  // `exact` keeps '水电' from matching a longer text that contains it.
  for (const text of taps) await phone.top.getByText(text, { exact: true }).filter({ visible: true }).last().click()
  // A sheet that is still closing could catch the next tap.
  await sheetsClosed(phone)
}

test('a repair is filed whole or not at all, hung up, finished and rated', async () => {
  const phone = await phoneOf(people.chen)
  await openService(phone, '我要报修', '/pages/service/repair-report/index')
  await phone.tap('提交')
  await phone.sees('请选择场所')
  await pick(phone, '楼栋选择', '3 号楼', '12 层', '1206')
  await pick(phone, '期望维修时间', '确认')
  await pick(phone, '报修类型', '水电', '给排水', '漏水')
  await addPhotos(phone, '添加', '照片')
  await phone.sees('2/3')

  // Each fault lasts for one request. So the first submit fails at the upload, the second gets
  // past it and fails at the order, and the third succeeds with the same form.
  await office('fault', { operation: '/file/uploadFile', code: 300, times: 1 })
  await phone.tap('提交')
  await phone.sees('图片上传失败，请稍后重试')
  await office('fault', { operation: '/smartWorkOrder/addOrder', code: 300, msg: '系统繁忙', times: 1 })
  await phone.tap('提交')
  await phone.sees('系统繁忙')
  await phone.tap('提交')
  await phone.isAt('/pages/service/repair-report/records')

  await office('step', { group: '报事报修', step: '派单' })
  await office('step', { group: '报事报修', step: '挂单', text: '等待配件' })
  await phone.tap('1206/水电/给排水/漏水')
  await phone.sees('等待配件')
  await phone.sees('3 号楼12 层1206')
  // Two pictures after three submits: the failed attempts left no extra ones. `count` does not
  // wait, so the texts above have to be seen first.
  expect(await phone.top.getByLabel('查看图片').count()).toBe(2)
  await phone.back()

  await office('step', { group: '报事报修', step: '完成', text: '已更换软管' })
  await phone.tap('1206/水电/给排水/漏水')
  // `nth` counts from 0, so this is the fourth radio. The rating then shows four checked radios,
  // since those before the chosen one count too.
  await phone.top.getByRole('radio').nth(3).click()
  await phone.tap('提交评价')
  await phone.tap('确定')
  await phone.sees('服务评分')
  expect(await phone.top.getByRole('radio', { checked: true }).count()).toBe(4)
})

test('an incident needs a reason, outlives a lost connection, is rated once, and a refusal says why', async () => {
  const phone = await phoneOf(people.chen)
  await openService(phone, '我要报事', '/pages/service/normal-report/index')
  await phone.type('请输入报事标题', '大堂地面湿滑')
  await phone.type('请输入描述内容', '雨天没有铺防滑垫')
  await phone.tap('提交')
  await phone.sees('校验失败')
  await pick(phone, '报事原因', '确认')

  await phone.page.context().setOffline(true)
  await phone.tap('提交')
  await phone.sees('网络连接不可用')
  await phone.page.context().setOffline(false)
  // `splice(0)` empties the list, so the errors expected while offline do not stay in it. An entry
  // of any other kind fails the test here.
  expect(phone.problems.splice(0).filter(text => !text.includes('ERR_INTERNET_DISCONNECTED'))).toEqual([])
  await phone.tap('提交')
  await phone.isAt('/pages/service/normal-report/submit-success')
  await phone.tap('查看记录')

  await office('step', { group: '报事报修', step: '派单' })
  await office('step', { group: '报事报修', step: '完成', text: '已铺设' })
  await phone.tap('大堂地面湿滑')
  await phone.tap('立即评价')
  await phone.sees('已评价')

  await phone.back()
  await phone.back()
  await tapEntry(phone, '我要报事', '/pages/service/normal-report/index')
  await phone.type('请输入报事标题', '路灯不亮')
  await phone.type('请输入描述内容', '南门外第二盏')
  await pick(phone, '报事原因', '确认')
  // Code 301 leads to a page of its own with the reason, while code 300 in the repair test leaves
  // the user on the form to submit again.
  await office('fault', { operation: '/smartWorkOrder/addOrder', code: 301, msg: '今日报事已达上限', times: 1 })
  await phone.tap('提交')
  await phone.isAt('/pages/service/normal-report/submit-fail')
  await phone.sees('今日报事已达上限')
})

test('clocking in works inside the fence and not outside', async () => {
  const phone = await newPhone(`/?position=${parkCentre.latitude},${parkCentre.longitude}`)
  await phone.isAt('/pages/login/login/index')
  await signIn(phone, people.chen.phone, commonPassword)
  await phone.isAt('/pages/tabBars/home')
  await openService(phone, '考勤打卡', '/pages/service/clockingIn/index')
  await phone.sees('已在打卡范围内')
  // Two quick taps must clock in once: the records at the end hold a single article.
  await phone.top.getByText('打卡', { exact: true }).dblclick()
  await phone.sees('打卡成功')
  await phone.tap('确定')

  await phone.tap('湖畔驻场')
  await phone.sees('不在打卡范围内')
  // A finger on the map moves the map; pulling the page would choose the first project again.
  const markerTop = async () => (await phone.top.locator('.map-marker').boundingBox())?.y ?? 0
  const before = await markerTop()
  await phone.pullDown()
  // With the marker at 300 before the pull, this passes only beyond 450. A marker without a box
  // counts as 0, so the poll goes on.
  await expect.poll(markerTop).toBeGreaterThan(before + 150)
  // Still out of range means that the second project is still chosen, since the first one was in
  // range.
  await phone.sees('不在打卡范围内')
  await phone.tap('打卡')
  await phone.tap('确定')
  await phone.tap('打卡记录')
  await phone.isAt('/pages/service/clockingIn/records')
  await phone.top.locator('article', { hasText: '云谷大道88号' }).waitFor()
  expect(await phone.top.locator('article').count()).toBe(1)
})

test('a ferry discount needs its papers, and a refusal shows its reason', async () => {
  const phone = await phoneOf(people.chen)
  await openService(phone, '船票优惠', '/pages/service/shipping-discount/index')
  // As with the file chooser, the wait has to begin before the tap that causes the event.
  const download = phone.page.waitForEvent('download')
  await phone.tap('下载申请表')
  expect((await download).suggestedFilename()).toMatch(/\.rtf$/)
  await phone.tap('提交')
  await phone.sees('请上传附件')
  await addPhotos(phone, '添加')
  await phone.sees('2/5')
  await phone.tap('提交')
  await phone.sees('待审核')

  await office('step', { group: '船票优惠', step: '拒绝', text: '照片不清晰' })
  // The refusal came while the list was already open, so the page is pulled down to fetch the new
  // state.
  await phone.pullDown()
  await phone.tap('已拒绝')
  await phone.sees('照片不清晰')
  await phone.sees('附件图片')
})

test('a demand for a site is filed and answered', async () => {
  const phone = await phoneOf(people.chen)
  await openService(phone, '选址服务', '/pages/service/location-service/index')
  await phone.tap('湖畔创意独栋')
  await phone.isAt('/pages/service/location-service/detail')
  await phone.tap('选址需求')
  await phone.type('请输入企业名称', '小屿工作室')
  await phone.tap('确定')
  await phone.sees('请输入具体内容')
  await phone.type('限制在200字以内', '想租一层')
  await phone.tap('确定')
  await phone.sees('点击确定跳转提交记录')
  // Reply before the dialog is confirmed: the tap below opens the records, which then load with
  // the answer in them.
  await office('step', { group: '选址需求', step: '回复', text: '二层可租' })
  await phone.tap('确定')
  await phone.sees('二层可租')
})
