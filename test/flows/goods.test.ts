/*
 * Plays the borrowing, supply and release flows in the running app, with one phone for each user
 * who takes part. The forms go in through the user interface, while calls to `office` make
 * decisions or change settings from outside the phones. Several tests depend on the order of these
 * calls: a page is opened first, the request behind it is changed next, and the old button is
 * tapped last. Requests are watched or held back where the screen alone can't prove what was sent.
 */
import decodeQR from 'qr/decode.js'
import { expect, test } from 'vitest'
import { enterprises } from '../../sandbox/people'
import { office, people, phoneOf, sentTo, useApp, type Phone } from './app'
import {
  addPhoto,
  agreeTo,
  atService,
  hold,
  inClassicHome,
  openService,
  pick,
  pickInSheet,
  refuseOnce,
  scan,
  sentBy,
  sheetsClosed,
  tapAndAgree,
} from './steps'

useApp()

/**
 * The trial click runs Playwright's checks without clicking, so the row is visible and has stopped
 * moving when its position is read. Without it, `boundingBox` could return null or a position from
 * the middle of an animation.
 */
async function swipeLine(phone: Phone, material: string) {
  await phone.isAt('/pages/enterprise/goods-apply/select-items')
  const line = phone.top.getByText(material)
  await line.click({ trial: true })
  await phone.swipeLeft((await line.boundingBox())!.y)
}

/** Reads the QR code on the screen as a camera would. */
async function shownCode(phone: Phone) {
  // `decode` waits until the picture can be drawn. The picture goes 20 pixels in from each edge of
  // a white square (20 + 260 + 20 = 300), because a decoder needs a light margin around the code
  // and transparent parts would otherwise count as black.
  const pixels = await phone.top.getByAltText('二维码').evaluate(async (picture: HTMLImageElement) => {
    await picture.decode()
    const canvas = new OffscreenCanvas(300, 300).getContext('2d')!
    canvas.fillStyle = '#fff'
    canvas.fillRect(0, 0, 300, 300)
    canvas.drawImage(picture, 20, 20, 260, 260)
    // The pixels have to travel from the browser to Node as text. The canvas gives 4 bytes a
    // pixel, so 300 × 300 pixels make 360,000 bytes. Each byte becomes one character below 256,
    // which is all that `btoa` accepts, and `Buffer.from` turns the text back into the same bytes.
    return btoa(Array.from(canvas.getImageData(0, 0, 300, 300).data, byte => String.fromCharCode(byte)).join(''))
  })
  return decodeQR({ width: 300, height: 300, data: Buffer.from(pixels, 'base64') })
}

const scanPickup = (phone: Phone, code: string) => scan(phone, code, '/pages/enterprise/goods-apply-manage/detail')

test('a refused request for supplies can be edited, approved, and issued in two parts', async () => {
  const [chen, lin] = await Promise.all([inClassicHome(people.chen), inClassicHome(people.lin)])
  const records = '/pages/enterprise/goods-apply/records'
  await openService(chen, '物资申请', records)
  await chen.tap('申请物资')
  await chen.tap('提交')
  await chen.sees('请选择申请物资')
  await chen.tap('申请领用物资')
  await chen.tap('新增物品')
  await chen.tap('无线鼠标')
  await chen.tap('确认')
  // The amount is deliberately too high: the saved line must read 18, so the form lowers the
  // number instead of keeping 99.
  await chen.type('请输入申请数量', '99')
  await chen.tap('保存')
  await chen.sees('申请数量：18')
  await chen.tap('保存并返回')
  await pickInSheet(chen, '预计领用时间', '确认')
  await chen.type('请输入领用用途', '实习生工位')
  // Leaving a filled form has to raise a question. Answering 取消 stays on the form with its
  // entries, which the next tap on 提交 then sends.
  await chen.back()
  await chen.sees('尚未提交，是否确认退出？')
  await chen.tap('取消')
  await chen.tap('提交')
  await chen.isAt(records)

  await chen.tap('实习生工位')
  await chen.sees('撤回申请')
  // The refusal comes after the detail page has shown 撤回申请, so the page still offers a withdrawal
  // that is no longer possible. Tapping it must bring up the reason for the refusal. If the office
  // acted earlier, the page would open with the refusal and this case would go untested.
  await office('step', { group: '物资申请', step: '拒绝', text: '五个就够了' })
  await tapAndAgree(chen, '撤回申请', '您确认要撤回申请吗?')
  await chen.sees('五个就够了')
  await chen.tap('编辑申请')
  await chen.sees('提交审核')
  await chen.tap('申请领用物资')
  await swipeLine(chen, '无线鼠标')
  await tapAndAgree(chen, '编辑', '您确认要编辑这条记录吗?')
  await chen.type('请输入申请数量', '5')
  await chen.tap('保存')
  await chen.tap('保存并返回')
  await chen.tap('提交审核')
  await chen.isAt('/pages/enterprise/goods-apply/detail')
  await chen.sees('撤回申请')

  await openService(lin, '物资出库', '/pages/enterprise/goods-apply-manage/records')
  await lin.tap('实习生工位')
  await lin.sees('审核信息')
  // A refusal needs an opinion, so this tap only brings up the message. The approval that follows
  // goes through without one.
  await lin.tap('拒绝')
  await lin.sees('拒绝通过需输入审核意见')
  await tapAndAgree(lin, '通过', '是否继续此操作？')
  await lin.isAt('/pages/enterprise/goods-apply-manage/records')
  await lin.lacks('实习生工位')
  await lin.back()
  await lin.tap('主页')

  // Chen's page dates from before the approval by Lin, so the button is still there, but the
  // withdrawal must now be turned down.
  await tapAndAgree(chen, '撤回申请', '您确认要撤回申请吗?')
  await chen.sees('该申请已被处理，不能撤回')
  await chen.back()
  await chen.tap('实习生工位')
  // The code is read once and used by both users. Chen, who made the request, must not get to the
  // pickup page with it, whereas Lin can issue the goods.
  const code = await shownCode(chen)
  await chen.back()
  await chen.isAt(records)
  await chen.back()
  await chen.tap('主页')
  await scanPickup(chen, code)
  await chen.sees('暂无数据权限，返回上一页')
  await chen.lacks('单据详情')

  await scanPickup(lin, code)
  await tapAndAgree(lin, '确认出库', '是否继续此操作？')
  // Confirming before an amount is entered counts as a total of 0. After 3 of the 5 pieces are
  // issued, the next scan must offer at most 2.
  await lin.sees('物品出库总数不能为0')
  await lin.type('最多可出库 5', '3')
  await tapAndAgree(lin, '确认出库', '是否继续此操作？')
  await scanPickup(lin, code)
  await lin.type('最多可出库 2', '9')
  // The office issues the remaining pieces while Lin still has the form open, so his own
  // confirmation comes too late. The records must then show 3 and 2, which add up to the 5
  // requested, and nothing more can be issued. The id is the second part of the code when it is
  // split at its dashes.
  await office('step', { group: '物资申请', step: '全部出库', id: code.split('-')[1] })
  await tapAndAgree(lin, '确认出库', '是否继续此操作？')
  await lin.tap('点击查看记录')
  await lin.sees('无线鼠标 3 个')
  await lin.sees('无线鼠标 2 个')
  await lin.lacks('确认出库')
})

test('a withdrawn request for supplies cannot be submitted again without any item, and a refused request counts 0 items as issued', async () => {
  const phone = await phoneOf(people.lin)
  const records = '/pages/enterprise/goods-apply/records'
  await openService(phone, '物资申请', records)
  await phone.tap('用户访谈记录')
  await tapAndAgree(phone, '撤回申请', '您确认要撤回申请吗?')
  await phone.isAt(records)
  // Clicking the status instead of the title also waits until the card reads 已撤回, so the detail
  // page isn't opened from an outdated list.
  await phone.card('用户访谈记录').getByText('已撤回').click()
  await phone.tap('编辑申请')
  await phone.sees('提交审核')
  await phone.tap('申请领用物资')
  for (const material of ['中性笔', '会议记录本']) {
    await swipeLine(phone, material)
    await tapAndAgree(phone, '删除', '您确认要删除这条记录吗?')
    // The next row is swiped only after this wait, since a sheet that is still closing could catch
    // the swipe.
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
  await tapAndAgree(phone, '拒绝', '是否继续此操作？')
  await phone.isAt('/pages/enterprise/goods-apply-manage/records')
  await phone.tap('已拒绝')
  // The parts must stand in one card in this order: the refusal, the total and the purpose. The
  // number has to begin with 0, so a total such as 2 or 10 doesn't match.
  await phone.card(/出库拒绝.*出库总数 ：\s*0.*客户来访接待/).waitFor()
})

test('a user can pay the deposit for a borrowed item later, and only one application is filed', async () => {
  const phone = await atService(people.chen, '物品借用', '/pages/enterprise/goods-borrow/index')
  await phone.sees('19.99')
  await phone.type('借用数量', '25')
  await phone.sees('借用数量不能大于可借数量')
  await phone.type('借用数量', '1')
  await pickInSheet(phone, '预计领取时间', '确认')
  await refuseOnce('/borrowItemRecord/save', '长柄雨伞仅剩 1 件可借')
  // The first 提交 meets the refusal set up above, and the form must respond by asking for the
  // options again. Waiting for that request keeps the second 提交 from overtaking it.
  await sentBy(phone, '/borrowItem/optionList', () => phone.tap('提交'))
  await phone.tap('提交')
  await phone.sees('支付宝')
  // This tap lands on the overlay and leaves the payment without an answer. The application is
  // already filed by then, so the next 提交 must return to its payment; the single card counted
  // below proves that no second one was made.
  await phone.page.locator('.van-overlay:visible').click({ position: { x: 180, y: 200 } })
  await sheetsClosed(phone)
  await tapAndAgree(phone, '提交', '支付宝')
  await phone.tap('取消支付')
  await phone.tap('稍后支付')
  await phone.isAt('/pages/enterprise/goods-borrow/records')
  await phone.sees('未支付')
  await expect.poll(() => phone.cards().count()).toBe(1)

  // The wait starts before the tap, or a quick request could pass unnoticed. Its body carries the
  // 19.99 from the page in hundredths, as 1999.
  const payOrder = phone.page.waitForRequest(/getPayOrderInfo/)
  await sheetsClosed(phone)
  await tapAndAgree(phone, '继续支付', '支付宝')
  expect((await payOrder).postDataJSON()).toMatchObject({ totalFee: 1999, orderType: 4 })
  await phone.tap('结果未知')
  await agreeTo(phone, '您已成功提交长柄雨伞借用申请')
  await phone.sees('已支付')
  await sheetsClosed(phone)
  // With the answer to the list request held back, 已取消 and the note on the deposit have to appear
  // without a reloaded list.
  const list = await hold(phone, '/borrowItemRecord/findPageList')
  await tapAndAgree(phone, '取消', '您确认要取消借用长柄雨伞吗?')
  await phone.sees('已取消')
  await phone.sees('押金由园区退还')
  list.release()
})

test('if the deposit may already have been paid, a user who changes the application is asked before a second application is filed', async () => {
  await office('switch', { name: 'paymentNotice', value: 'late' })
  const phone = await atService(people.lin, '物品借用', '/pages/enterprise/goods-borrow/index')
  await pickInSheet(phone, '预计领取时间', '确认')
  const applications = sentTo(phone, '/borrowItemRecord/save')
  await phone.tapAll('提交', '确定', '未知未扣')
  await agreeTo(phone, '支付结果未知')
  await phone.type('借用数量', '2')
  await phone.tap('提交')
  await phone.sees('支付过 ￥19.99，结果尚未确认')
  await phone.tap('暂不借用')
  // 提交 has been tapped twice by now, but the second tap only led to the question, so one
  // application is on its way. Choosing 继续借用 files the other, for 2 × 19.99 = 39.98.
  expect(applications).toHaveLength(1)
  await phone.tapAll('提交', '继续借用', '确定')
  await phone.sees('39.98')
  await phone.tap('取消支付')
  await office('switch', { name: 'paymentNotice', value: 'prompt' })
})

test('a release pass needs a photo and the approval of the enterprise and of the property office, and then shows a QR code', async () => {
  const [chen, lin] = await Promise.all([phoneOf(people.chen), phoneOf(people.lin)])
  await openService(chen, '个人放行', '/pages/home/goods-pass/index')
  await chen.tap('提交申请')
  await chen.sees('请选择附件')
  await pickInSheet(chen, '场所选择', 'A 座', '2 层', '203')
  await chen.type('请输入物品名称', '升降桌')
  await chen.type('请输入事由', '居家办公')
  await addPhoto(chen)
  await chen.sees('1/9')
  // The upload fails once. The next tap on 提交申请 must succeed without any field or photo being
  // entered again.
  await refuseOnce('/file/uploadFile')
  await chen.tap('提交申请')
  await chen.sees('图片上传失败，请稍后重试')
  const filed = await sentBy(chen, '/release/plan/create', () => chen.tap('提交申请'))
  expect(filed).toMatchObject({ company: '云谷智能科技', enterpriseId: enterprises.yungu.id })
  await chen.isAt('/pages/home/goods-pass/records')

  await openService(lin, '放行审核', '/pages/enterprise/goods-pass/goods-verify-list')
  // A locator is looked up anew at each use, so the same `card` serves to open the pass and later
  // to show that it is gone. Waiting for 展会物料 before counting makes sure that the 0 doesn't come
  // from a list that is still loading.
  const card = lin.card('升降桌')
  await card.getByText('去审核').click()
  await lin.sees('居家办公')
  await lin.sees('A 座 / 2 层 / 203')
  await tapAndAgree(lin, '通过', '审核意见不能为空')
  await lin.type('请输入审核意见', '同意借出')
  await tapAndAgree(lin, '通过', '审核提交成功')
  await lin.isAt('/pages/enterprise/goods-pass/goods-verify-list')
  await lin.sees('展会物料')
  await expect.poll(() => card.count()).toBe(0)

  await office('step', { group: '物品放行', step: '物业通过' })
  await chen.tap('升降桌')
  await chen.sees('同意借出')
  expect(await shownCode(chen)).toMatch(/^FX\d+$/)
})

test('a release pass for another enterprise than the current one appears in the list that opens after it', async () => {
  const records = '/pages/home/goods-pass/records'
  const phone = await atService(people.lin, '个人放行', '/pages/home/goods-pass/index')
  await pickInSheet(phone, '场所选择', 'A 座', '2 层', '203')
  await phone.type('请输入物品名称', '样板画')
  await phone.type('请输入事由', '布展')
  await addPhoto(phone)
  // The records are opened once before the enterprise is changed, so the list has already been
  // shown for 云谷智能科技. After the form is sent for 山岚设计, the list must follow that choice.
  await phone.tap('申请记录')
  await phone.isAt(records)
  await phone.card('展会物料').waitFor()
  await phone.back()
  await pick(phone, '公司名称', '山岚设计')
  await phone.tap('提交申请')
  await phone.isAt(records)
  await phone.card('样板画').waitFor()
  await pick(phone, '企业名称', '云谷智能科技')
  await phone.card('展会物料').waitFor()
  // This count isn't repeated, so it relies on the wait above: 展会物料 shows that the list of the
  // other enterprise has arrived.
  expect(await phone.cards('样板画').count()).toBe(0)
})
