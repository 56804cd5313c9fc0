import decodeQR from 'qr/decode.js'
import { expect, test } from 'vitest'
import { moveTo, office, people, phoneOf, useApp, type Phone } from './app'

useApp()

async function openService(phone: Phone, entry: string, route: string) {
  await phone.tap('服务')
  await phone.tap(entry)
  await phone.isAt(route)
}

const sheetsClosed = (phone: Phone) =>
  expect.poll(() => phone.page.locator('.van-popup:visible:not(.van-toast)').count(), { timeout: 10_000 }).toBe(0)

async function pick(phone: Phone, ...taps: string[]) {
  for (const text of taps) await phone.top.getByText(text, { exact: true }).filter({ visible: true }).last().click()
  await sheetsClosed(phone)
}

async function confirm(phone: Phone, button: string, question: string) {
  await phone.tap(button)
  await phone.sees(question)
  await phone.tap('确定')
}

async function swipeLine(phone: Phone, material: string) {
  await phone.isAt('/pages/enterprise/goods-apply/select-items')
  const line = phone.top.getByText(material)
  await line.click({ trial: true })
  await phone.swipeLeft((await line.boundingBox())!.y)
}

/** What a camera would read from the screen. */
async function shownCode(phone: Phone) {
  const pixels = await phone.top.getByAltText('二维码').evaluate(async (picture: HTMLImageElement) => {
    await picture.decode()
    const canvas = new OffscreenCanvas(300, 300).getContext('2d')!
    canvas.fillStyle = '#fff'
    canvas.fillRect(0, 0, 300, 300)
    canvas.drawImage(picture, 20, 20, 260, 260)
    return btoa(Array.from(canvas.getImageData(0, 0, 300, 300).data, byte => String.fromCharCode(byte)).join(''))
  })
  return decodeQR({ width: 300, height: 300, data: Buffer.from(pixels, 'base64') })
}

/** Only the classic home scans pickup codes. */
async function classicPhoneOf(person: { phone: string }) {
  const phone = await phoneOf(person)
  await moveTo(phone, '云谷园区')
  return phone
}

async function scan(phone: Phone, code: string) {
  await phone.isAt('/pages/tabBars/home')
  await phone.tap('扫一扫')
  await phone.tap('输入')
  await phone.page.getByLabel('二维码内容').fill(code)
  await phone.tap('确定')
  await phone.isAt('/pages/enterprise/goods-apply-manage/detail')
}

test('supplies are requested, refused, edited, approved, and issued in two parts against the pickup code', async () => {
  const [chen, lin] = await Promise.all([classicPhoneOf(people.chen), classicPhoneOf(people.lin)])
  const records = '/pages/enterprise/goods-apply/records'
  await openService(chen, '物资申请', records)
  await chen.tap('申请物资')
  await chen.tap('提交')
  await chen.sees('请选择申请物资')
  await chen.tap('申请领用物资')
  await chen.tap('新增物品')
  await chen.tap('无线鼠标')
  await chen.tap('确认')
  await chen.type('请输入申请数量', '99')
  await chen.tap('保存')
  await chen.sees('申请数量：18')
  await chen.tap('保存并返回')
  await pick(chen, '预计领用时间', '确认')
  await chen.type('请输入领用用途', '实习生工位')
  await chen.back()
  await chen.sees('尚未提交，是否确认退出？')
  await chen.tap('取消')
  await chen.tap('提交')
  await chen.isAt(records)

  await office('step', { group: '物资申请', step: '拒绝', text: '五个就够了' })
  await chen.tap('实习生工位')
  await chen.sees('五个就够了')
  await chen.tap('编辑申请')
  await chen.sees('提交审核')
  await chen.tap('申请领用物资')
  await swipeLine(chen, '无线鼠标')
  await confirm(chen, '编辑', '您确认要编辑这条记录吗?')
  await chen.type('请输入申请数量', '5')
  await chen.tap('保存')
  await chen.tap('保存并返回')
  await chen.tap('提交审核')
  await chen.isAt('/pages/enterprise/goods-apply/detail')
  await chen.sees('撤回申请')

  await openService(lin, '物资出库', '/pages/enterprise/goods-apply-manage/records')
  await lin.tap('实习生工位')
  await lin.sees('审核信息')
  await lin.tap('拒绝')
  await lin.sees('拒绝通过需输入审核意见')
  await confirm(lin, '通过', '是否继续此操作？')
  await lin.isAt('/pages/enterprise/goods-apply-manage/records')
  await lin.top.getByText('实习生工位').waitFor({ state: 'detached' })
  await lin.back()
  await lin.tap('主页')

  await confirm(chen, '撤回申请', '您确认要撤回申请吗?')
  await chen.sees('该申请已被处理，不能撤回')
  await chen.back()
  await chen.tap('实习生工位')
  const code = await shownCode(chen)
  await chen.back()
  await chen.isAt(records)
  await chen.back()
  await chen.tap('主页')
  await scan(chen, code)
  await chen.sees('暂无数据权限，返回上一页')
  expect(await chen.top.getByText('单据详情').count()).toBe(0)

  await scan(lin, code)
  await confirm(lin, '确认出库', '是否继续此操作？')
  await lin.sees('物品出库总数不能为0')
  await lin.type('最多可出库 5', '3')
  await confirm(lin, '确认出库', '是否继续此操作？')
  await scan(lin, code)
  await lin.type('最多可出库 2', '9')
  await confirm(lin, '确认出库', '是否继续此操作？')
  await scan(lin, code)
  await lin.tap('点击查看记录')
  await lin.sees('无线鼠标 3 个')
  await lin.sees('无线鼠标 2 个')
  expect(await lin.top.getByText('确认出库').count()).toBe(0)
})

test('a withdrawn order cannot go out again without lines, and a refused issue hands out nothing', async () => {
  const phone = await phoneOf(people.lin)
  const records = '/pages/enterprise/goods-apply/records'
  await openService(phone, '物资申请', records)
  await phone.tap('用户访谈记录')
  await confirm(phone, '撤回申请', '您确认要撤回申请吗?')
  await phone.isAt(records)
  await phone.top.locator('article', { hasText: '用户访谈记录' }).getByText('已撤回').click()
  await phone.tap('编辑申请')
  await phone.sees('提交审核')
  await phone.tap('申请领用物资')
  for (const material of ['中性笔', '会议记录本']) {
    await swipeLine(phone, material)
    await confirm(phone, '删除', '您确认要删除这条记录吗?')
    await sheetsClosed(phone)
  }
  await phone.back()
  await phone.tap('提交审核')
  await phone.sees('请选择申请物资')
  await phone.back()
  await phone.tap('确认返回')
  await phone.isAt('/pages/enterprise/goods-apply/detail')
  await phone.back()
  await phone.isAt(records)
  await phone.back()

  await openService(phone, '物资出库', '/pages/enterprise/goods-apply-manage/records')
  await phone.top.getByRole('tab', { name: '待出库' }).click()
  await phone.tap('客户来访接待')
  await phone.type('最多可出库 2', '1')
  await confirm(phone, '拒绝', '是否继续此操作？')
  await phone.isAt('/pages/enterprise/goods-apply-manage/records')
  await phone.tap('已拒绝')
  await phone.top.locator('article', { hasText: /出库拒绝.*出库总数 ：\s*0.*客户来访接待/ }).waitFor()
})

test('a deposit of 19.99 is put off and paid later, to the fen and for one application', async () => {
  const phone = await phoneOf(people.chen)
  await openService(phone, '物品借用', '/pages/enterprise/goods-borrow/index')
  await phone.sees('19.99')
  await phone.type('借用数量', '25')
  await phone.sees('借用数量不能大于可借数量')
  await phone.type('借用数量', '1')
  await pick(phone, '预计领取时间', '确认')
  await phone.tap('提交')
  await phone.sees('支付宝')
  await phone.page.locator('.van-overlay:visible').click({ position: { x: 180, y: 200 } })
  await sheetsClosed(phone)
  await confirm(phone, '提交', '支付宝')
  await phone.tap('取消支付')
  await phone.tap('稍后支付')
  await phone.isAt('/pages/enterprise/goods-borrow/records')
  await phone.sees('未支付')
  expect(await phone.top.locator('article').count()).toBe(1)

  const payOrder = phone.page.waitForRequest(/getPayOrderInfo/)
  await sheetsClosed(phone)
  await confirm(phone, '继续支付', '支付宝')
  expect((await payOrder).postDataJSON()).toMatchObject({ totalFee: 1999, orderType: 4 })
  await phone.tap('结果未知')
  await phone.sees('您已成功提交长柄雨伞借用申请')
  await phone.tap('确定')
  await phone.sees('已支付')
  await sheetsClosed(phone)
  await confirm(phone, '取消', '您确认要取消借用长柄雨伞吗?')
  await phone.sees('已取消')
})

test('a release pass needs its photo, then the enterprise and the property office, and ends as a code', async () => {
  const [chen, lin] = await Promise.all([phoneOf(people.chen), phoneOf(people.lin)])
  await openService(chen, '个人放行', '/pages/home/goods-pass/index')
  await chen.tap('提交申请')
  await chen.sees('请选择附件')
  await pick(chen, '场所选择', 'A 座', '2 层', '203')
  await chen.type('请输入物品名称', '升降桌')
  await chen.type('请输入事由', '居家办公')
  const chooser = chen.page.waitForEvent('filechooser')
  await chen.tap('添加')
  await (await chooser).setFiles('public/static/images/enterprise/goods-select.png')
  await chen.sees('1/9')
  await office('fault', { operation: '/file/uploadFile', code: 300, times: 1 })
  await chen.tap('提交申请')
  await chen.sees('图片上传失败，请稍后重试')
  await chen.tap('提交申请')
  await chen.isAt('/pages/home/goods-pass/records')

  await openService(lin, '放行审核', '/pages/enterprise/goods-pass/goods-verify-list')
  const card = lin.top.locator('article', { hasText: '升降桌' })
  await card.getByText('去审核').click()
  await lin.sees('居家办公')
  await confirm(lin, '通过', '审核意见不能为空')
  await lin.type('请输入审核意见', '同意借出')
  await confirm(lin, '通过', '审核提交成功')
  await lin.isAt('/pages/enterprise/goods-pass/goods-verify-list')
  await lin.sees('展会物料')
  expect(await card.count()).toBe(0)

  await office('step', { group: '物品放行', step: '物业通过' })
  await chen.tap('升降桌')
  await chen.sees('同意借出')
  expect(await shownCode(chen)).toMatch(/^FX\d+$/)
})
