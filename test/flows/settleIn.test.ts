/*
 * Plays whole visits to park services: the application to settle in, the parking fee and the
 * epidemic declaration. `sentTo` returns a list that keeps growing as the phone sends requests to
 * a path, so a test asks for it before the first request and compares it later, in order, with
 * what the screen said. `refuseOnce` and `loseAnswer` make a request fail; they have to run before
 * the tap that sends it, and the test then repeats the tap to see that the app recovers. `goOn`
 * moves the application form forward and is used only where the step must succeed.
 */
import { expect, test } from 'vitest'
import { office, people, phoneOf, sentTo, tapEntry, useApp, type Phone } from './app'
import { addPhoto, agreeTo, inClassicHome, loseAnswer, openService, pick, refuseOnce, scan, sharedLink } from './steps'

useApp()

/**
 * Waits until the step marked as current bears the given name, so a form that refuses to move on
 * fails here. Where a refusal is expected, the tests tap 下一步 directly and look for the message
 * instead.
 */
async function goOn(phone: Phone, step: string) {
  await phone.tap('下一步')
  await phone.top.locator('[aria-current=step]', { hasText: step }).waitFor()
  // Pause like a user who first looks at the next part of the form.
  await phone.page.waitForTimeout(400)
}

test('an application to settle in keeps its input on 上一步, and is stored only once after a lost answer; it is not submitted without its photo', async () => {
  const phone = await phoneOf(people.chen)
  const saves = sentTo(phone, '/settleInApply/save')
  await openService(phone, '入驻园区', '/pages/home/about-park/settled-area')
  await phone.sees('九章算法')
  await goOn(phone, '基本情况')
  await phone.type('请输入企业名称', '青芽种植')
  await phone.type('请输入联系人', '陈屿')
  // Ten digits, one fewer than a mobile number has. This alone must hold the form back, as the
  // other phone number is complete.
  await phone.type('请输入联系人电话', '1380000000')
  await phone.type('请输入法定代表人', '陈屿')
  await phone.type('请输入法定代表手机号', '13800000002')
  await pick(phone, '场地需求')
  await phone.tap('资本比例')
  await phone.type('按百分比（例20，若无请填0）', '20')
  // The shorter text matches the placeholders of several fields, and `last` takes the final one.
  // The field between stays empty, which the save must keep as a gap: 20, nothing and 80 become
  // '20,,80'.
  await phone.page.getByPlaceholder('按百分比').last().fill('80')
  await phone.tap('确认')
  await phone.tap('下一步')
  await phone.sees('请完善表单信息')
  await phone.sees('请输入正确的联系人电话')
  await phone.type('请输入联系人电话', '13800000002')
  // The app can't tell whether the application was stored when the answer gets lost. The repeated
  // save must therefore carry an id, so that it changes the application instead of adding a second
  // one.
  await loseAnswer(phone, '/settleInApply/save')
  await phone.tap('下一步')
  await phone.sees('网络连接不可用')
  // `splice(0)` takes the expected network error out of the list while checking that it was the
  // only one.
  expect(phone.problems.splice(0)).toEqual([expect.stringContaining('ERR_FAILED')])
  await goOn(phone, '成员名单')
  await phone.tap('下一步')
  await phone.sees('请添加主要成员信息')

  for (const name of ['陆青', '沈乐怡']) {
    await phone.tap('点击添加')
    await phone.isAt('/pages/home/about-park/add-member')
    await phone.type('请输入成员姓名', name)
    await phone.type('请输入身份证号', '44030019950101000X')
    await phone.type('请输入学历', '本科')
    await phone.type('请输入职务', '农艺师')
    await pick(phone, '出生年月')
    await pick(phone, '所属国家/地区:')
    await phone.tap('添加')
    await phone.isAt('/pages/home/about-park/settled-area')
  }
  // Two steps back lead from the members to the choice of the enterprise. Nothing is typed again
  // after that: the member's name on the screen and the project name in the third save show that
  // the input was kept.
  await phone.tap('上一步')
  await phone.tap('上一步')
  await phone.tap('微澜医疗')
  await goOn(phone, '基本情况')
  await goOn(phone, '成员名单')
  await phone.sees('陆青')
  // A list in `toMatchObject` must have the same length, so this also proves that the form refused
  // for its phone number sent nothing. The three saves are the one with the lost answer, its
  // repetition, and the one after the change of enterprise.
  expect(saves).toMatchObject([
    { enterpriseName: '九章算法' },
    { enterpriseName: '九章算法', id: expect.any(String) },
    { enterpriseName: '微澜医疗', itemName: '青芽种植', spaceType: 1, regCapitalProp: '20,,80' },
  ])
  // The id belongs to the application of the enterprise chosen first. A save for another
  // enterprise has to go without it.
  expect(saves[2]).not.toHaveProperty('id')

  await goOn(phone, '股东名单')
  await phone.tap('下一步')
  await phone.sees('请添加股东信息')
  // With this choice, the form moves on with the list of shareholders still empty.
  await phone.tap('以团队或个人申请入驻苗圃，免填股东')
  await goOn(phone, '附件上传')
  const annexes = sentTo(phone, '/itemUrl/addItemUrl')
  await addPhoto(phone)
  await phone.top.getByLabel('预览第1个').waitFor()
  // The refused upload must stop the submission before the attachments are sent. The single entry
  // in `annexes` shows that only the second tap got that far.
  await refuseOnce('/file/uploadFile')
  await phone.tap('提交')
  await phone.sees('图片上传失败，请稍后重试')
  await phone.tap('提交')
  await phone.isAt('/pages/home/about-park/records')
  await expect.poll(() => annexes).toMatchObject([{ license: '[]', diploma: expect.stringContaining('"url"') }])
  await phone.sees('审核中')
  await expect.poll(() => phone.top.getByText('青芽种植').count()).toBe(1)

  await office('step', { group: '入驻申请', step: '通过', text: '欢迎入驻' })
  await phone.pullDown()
  await phone.sees('欢迎入驻')
})

test('the draft of an application can be changed, and the shared link leads to the web page for applications in the current area', async () => {
  const phone = await phoneOf(people.lin)
  const saves = sentTo(phone, '/settleInApply/save')
  const shareholders = sentTo(phone, '/itemShareInfo/add')
  await openService(phone, '入驻园区')
  await phone.tap('齐物数据')
  await goOn(phone, '基本情况')
  // Removes the stored attachment. The next save must say so with `url: null` and `fileLength: 0`,
  // rather than leave the fields out.
  await phone.top.getByLabel('删除').click()
  await goOn(phone, '成员名单')
  // Values the user never touches must return as they were loaded, including the dash in the
  // landline number, the number type of the capital and the null.
  const untouched = { itemName: '轻舟配送机器人', contactUserLandline: '0755-86001200', regCapital: 200, award: null }
  expect(saves).toMatchObject([{ id: expect.any(String), url: null, fileLength: 0, ...untouched }])

  await goOn(phone, '股东名单')
  await phone.tap('点击添加')
  await phone.isAt('/pages/home/about-park/add-sharholder')
  await phone.type('请输入股东名称', '暖石资本')
  await phone.type('请输入股东性质', '法人')
  await phone.type('请输入金额', '300')
  await pick(phone, '所属国家/地区:')
  await phone.tap('添加')
  await phone.isAt('/pages/home/about-park/settled-area')
  // The button for deleting a shareholder is reached by swiping its row, so the swipe starts at
  // the height of the name. Afterwards only the newly added shareholder may be sent.
  await phone.swipeLeft((await phone.top.getByText('陈屿').boundingBox())!.y)
  await phone.top.getByText('删除').first().tap()
  await goOn(phone, '附件上传')
  expect(shareholders).toMatchObject([{ info: [{ shareName: '暖石资本', investment: '300', regionType: 1 }] }])

  // Fetches the link from the test itself, outside the app, as someone who receives it would open
  // it without the app's state.
  const link = await sharedLink(phone)
  expect(await (await fetch(link)).text()).toContain('云谷新城入驻申请')
})

test('a parking fee is paid only once; if the user changes the size of the car, the page removes the loaded fee', async () => {
  const phone = await phoneOf(people.chen)
  const orders = sentTo(phone, '/parking-api/pay-server/pay/getPayOrderInfo')
  // Enters a plate on the page's own keyboard, one click for each character.
  const press = async (keys: string) => {
    for (const key of keys) await phone.top.locator('.keys').getByText(key, { exact: true }).first().click()
  }
  await openService(phone, '临停缴费', '/pages/home/search-parking/car-pay')
  // Six characters, while the plate needs a seventh. The test then selects that place and adds 5,
  // which gives the 粤B12345 named in the last order.
  await press('粤B1234')
  await phone.tap('查询缴费')
  await agreeTo(phone, '车牌格式不正确')
  await phone.tap('第7位')
  await press('5')
  // A 401 from the parking service must only show its message: the next tap on the same page
  // succeeds.
  await refuseOnce('/parking-server/parkingInOutRecord/common/findChargeByCarNumber', '停车服务授权已过期', 401)
  await phone.tap('查询缴费')
  await phone.sees('停车服务授权已过期')
  await phone.tap('查询缴费')
  await phone.sees('15.00')
  // The fee of 15.00 was for the smaller size. The button for paying must vanish until a new query
  // brings 30.00, or the user could pay the wrong amount.
  await phone.tap('中大型车辆(黄牌车)')
  await phone.lacks('确认支付')
  await phone.tap('查询缴费')
  await phone.sees('30.00')

  await phone.tap('确认支付')
  await refuseOnce('/pay-server/pay/getPayOrderInfo')
  await phone.tap('微信支付')
  await agreeTo(phone, '获取预支付定单失败')
  await phone.tap('微信支付')
  await phone.tap('取消支付')
  await agreeTo(phone, '支付失败,用户取消支付!')
  await phone.tap('支付宝')
  await phone.tap('结果未知')
  await phone.isAt('/pages/home/search-parking/pay-success')
  await phone.sees('前出场，超时将继续计费！')
  await phone.sees('赵师傅')
  // Each tap on a way to pay asks for an order of its own, and the refused request counts too:
  // refused, cancelled, then paid by the other way.
  expect(orders).toMatchObject([
    { payWay: 'wxv2pay' },
    { payWay: 'wxv2pay' },
    { payWay: 'alipay', name: '粤B12345-临停缴费-Kestrine+' },
  ])

  await phone.back()
  await phone.isAt('/pages/tabBars/home')
  await tapEntry(phone, '临停缴费', '/pages/home/search-parking/car-pay')
  await phone.sees('车牌记录:')
  await phone.tap('查询缴费')
  await phone.tap('确认支付')
  // The plate comes from the records this time, and the query finds nothing left to pay.
  await phone.sees('无需缴费，请直接离场。')
})

async function scanBuilding(person: { phone: string }) {
  const phone = await inClassicHome(person)
  const declarations = sentTo(phone, '/epidemic/addEdit')
  await scan(phone, '222-a-b-c-0012', '/pages/home/epidemic-situation/index')
  return { phone, declarations }
}

test('scanning the QR code of a building sends the epidemic declaration of staff, and their pass shows once it is saved', async () => {
  // Set before the scan, because for staff the page sends the declaration without a tap.
  await refuseOnce('/epidemic/addEdit', '申报系统维护中', 500)
  const { phone, declarations } = await scanBuilding(people.chen)
  await phone.sees('申报系统维护中')
  await phone.lacks('疫情通行证')
  await phone.tap('重新申报')
  await phone.sees('疫情通行证')
  // `{}` matches whatever the refused first declaration held. In the time, month and day have no
  // leading zero but hours and minutes do: 2024-3-7 09:05 fits, 2024-03-07 09:05 does not.
  await expect
    .poll(() => declarations)
    .toMatchObject([
      {},
      {
        visitorType: 1,
        passAddress: '云谷园区12号楼',
        region: '',
        visitorTime: expect.stringMatching(/^\d{4}-[1-9]\d?-[1-9]\d? \d\d:\d\d$/),
      },
    ])
})

test('scanning a QR code that names no building sends no epidemic declaration', async () => {
  const phone = await inClassicHome(people.chen)
  const sent = [sentTo(phone, '/enterpriseUser/authenticate'), sentTo(phone, '/epidemic/addEdit')]
  await scan(phone, '222-yungu-1', '/pages/home/epidemic-situation/index')
  await phone.sees('未识别到通行地点')
  // Without this wait, empty lists could just mean that a request had not gone out yet.
  await phone.rests()
  expect(sent).toEqual([[], []])
})

test('a visitor fills in the epidemic declaration, opens the website for travel records, and finds the pass after going back', async () => {
  const { phone, declarations } = await scanBuilding(people.su)
  await phone.type('请填写工作单位', '远山咨询')
  // Seventeen digits without the final check character. The same number with a lowercase x is
  // accepted below.
  await phone.type('请填写身份证号', '44030019950101000')
  await phone.type('请输入访问单位或地址', '山岚设计')
  await phone.tap('申报')
  await phone.sees('请填写正确的身份证号')
  await phone.type('请填写身份证号', '44030019950101000x')
  // Puts the page's clock ten minutes ahead and makes the page notice. If the declaration took its
  // time from the tap, it would lie after the test's own `Date.now()`, and the last check would
  // fail.
  await phone.page.clock.setSystemTime(Date.now() + 10 * 60_000)
  await phone.page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await phone.tap('申报')
  await phone.sees('前往通信大数据行程卡查询？')
  await phone.tap('去查询')
  await phone.isAt('/pages/web-page/index')
  await phone.back()
  await phone.sees('来访人员')
  await expect.poll(() => declarations).toMatchObject([{ visitorType: 2, region: '大陆', enterpriseId: '' }])
  expect(Date.parse(declarations[0]!.visitorTime as string), 'when the page was opened').toBeLessThan(Date.now())
})
