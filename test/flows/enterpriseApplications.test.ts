import { expect, test } from 'vitest'
import { moveTo, office, people, phoneOf, useApp, type Phone } from './app'

useApp()

const picture = Buffer.from(
  '<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"><path d="M0 0h9v9H0z"/></svg>',
)

async function atServices(person: { phone: string }) {
  const phone = await phoneOf(person)
  await moveTo(phone, '云谷园区')
  await phone.tap('服务')
  await phone.isAt('/pages/tabBars/service')
  return phone
}

async function enter(phone: Phone, entry: string, route: string) {
  await phone.top.getByRole('button', { name: entry }).last().click()
  await phone.isAt(route)
}

async function atEnterpriseHome() {
  const phone = await atServices(people.lin)
  await enter(phone, '企业管理', '/pages/enterprise/index')
  return phone
}

/** Opens the wheels of a row, moves the first one on by `steps` and confirms. */
async function pick(phone: Phone, row: string, steps = 0) {
  await phone.tap(row)
  const picker = phone.top.locator('.van-picker')
  for (let step = 0; step < steps; step += 1) {
    await picker.locator('.van-picker-column__item--selected + li').first().click()
  }
  await picker.locator('.van-picker__confirm').click()
  await picker.waitFor({ state: 'detached' })
}

async function attachPicture(phone: Phone) {
  const chooser = phone.page.waitForEvent('filechooser')
  await phone.tap('添加')
  await (await chooser).setFiles({ name: 'plan.svg', mimeType: 'image/svg+xml', buffer: picture })
}

async function answer(phone: Phone, question: string) {
  await phone.sees(question)
  await phone.tap('确定')
}

const card = (phone: Phone) => phone.top.locator('article').first()

test('a car is applied for, assigned with its driver, extended once and returned', async () => {
  const [chen, lin] = await Promise.all([atServices(people.chen), atEnterpriseHome()])
  await enter(chen, '公车申请', '/pages/enterprise/apply-car/index')
  await chen.type('请输入使用人姓名', '唐一舟')
  await chen.type('请输入使用人电话', '15820017743')
  await chen.type('出发地', '云谷园区')
  await chen.type('请输入乘车人数', '6')
  await pick(chen, '预计还车时间')
  await pick(chen, '用车时间', 1)
  await chen.sees('请选择预计还车时间')
  await pick(chen, '预计还车时间')
  await chen.tap('提交')
  await chen.sees('请填写目的地')
  await chen.type('目的地', '蛇口码头')
  await chen.tap('提交')
  await answer(chen, '点击确定跳转提交记录')
  await chen.isAt('/pages/enterprise/apply-car/records')

  await enter(lin, '公车审核', '/pages/enterprise/apply-car/verify')
  await card(lin).getByText('去审核').click()
  await lin.isAt('/pages/enterprise/apply-car/verify-submit')
  await lin.tap('通过')
  await answer(lin, '确认要通过吗?')
  await lin.sees('请选择车辆')
  await pick(lin, '车辆选择')
  await lin.tap('通过')
  await answer(lin, '确认要通过吗?')
  await answer(lin, '点击确定跳转提交记录')
  await lin.top.getByRole('tab', { name: '已通过', selected: true }).waitFor()

  await chen.tap('待还车')
  await card(chen).getByText('赵建国').click()
  await chen.isAt('/pages/enterprise/apply-car/detail')
  await chen.tap('申请续时')
  await answer(chen, '确认要续时吗')
  await answer(chen, '您已成功续时')
  await chen.sees('续时时间')
  expect(await chen.top.getByText('申请续时').count()).toBe(0)
  await chen.back()
  await chen.tap('全部记录')
  await card(chen).getByRole('button', { name: '还车' }).click()
  await chen.isAt('/pages/enterprise/apply-car/return-car')
  await chen.tap('提交')
  await card(chen).getByText('还车中').waitFor()
  await office('step', { group: '公车还车', step: '通过', text: '车已入库' })
  await chen.tap('已完成')
  await card(chen).getByText('赵建国').click()
  await chen.sees('车已入库')
})

test('a refused application is listed as such, and an approved one can be cancelled after a failure', async () => {
  const phone = await atEnterpriseHome()
  await enter(phone, '公车审核', '/pages/enterprise/apply-car/verify')
  await card(phone).getByText('去审核').click()
  await pick(phone, '车辆选择')
  await phone.type('请输入备注内容', '当天车辆已排满')
  await phone.tap('拒绝')
  await answer(phone, '确认要拒绝吗?')
  await answer(phone, '点击确定跳转提交记录')
  await phone.top.getByRole('tab', { name: '已拒绝', selected: true }).waitFor()
  await card(phone).click()
  await phone.sees('当天车辆已排满')

  await phone.back()
  await phone.back()
  await enter(phone, '公车申请', '/pages/enterprise/apply-car/index')
  await phone.tap('申请记录')
  await phone.tap('待还车')
  await card(phone).filter({ hasText: '赵建国' }).getByText('详情').click()
  await office('fault', { operation: '/officialCarApply/cancelApplyOfficialCar', code: 300, msg: '请重试', times: 1 })
  for (const result of ['请重试', '您已成功取消用车业务']) {
    await phone.tap('取消申请')
    await answer(phone, '确定要取消用车吗？')
    await phone.sees(result)
  }
  await phone.tap('确定')
  await phone.top.getByText('取消申请').waitFor({ state: 'detached' })
  await phone.back()
  await card(phone).getByText('孙海波').waitFor()
})

test('the home turns to an enterprise that the user manages, for good', async () => {
  const phone = await phoneOf(people.lin)
  await phone.page.route(/managerAndAuthenticateByVersion/, async route => {
    const json = (await (await route.fetch()).json()) as { data: { enterpriseInfo: { isManager: number }[] } }
    json.data.enterpriseInfo[0].isManager = 0
    await route.fulfill({ json })
  })
  await moveTo(phone, '云谷园区')
  await phone.tap('服务')
  await enter(phone, '企业管理', '/pages/enterprise/index')
  await phone.top.getByRole('heading', { name: '山岚设计' }).waitFor()
  await enter(phone, '场地证明', '/pages/enterprise/room-certificate/index')
  await phone.page.reload()
  await expect.poll(() => phone.top.getByLabel('企业名称').inputValue(), { timeout: 20_000 }).toBe('山岚设计')
})

test('a stay never keeps a room type of another hotel, and is refused only with an opinion', async () => {
  const phone = await atEnterpriseHome()
  await enter(phone, '公寓申请', '/pages/enterprise/apply-apartment/index')
  await phone.sees('标准单间')
  await phone.tap('提交')
  await phone.sees('至少需要添加1位入住人')
  await phone.tap('新增入住人')
  await phone.type('请输入姓名', '沈乐怡')
  await phone.type('请输入手机号', '18620034561')
  await phone.tap('确认')
  await pick(phone, '客房类型', 2)
  await pick(phone, '酒店名称', 1)
  await phone.tap('提交')
  await phone.sees('客房类型不能为空')
  await pick(phone, '客房类型')
  await phone.tap('提交')
  await phone.isAt('/pages/enterprise/apply-apartment/records')
  await card(phone).getByText('湖景大床房').waitFor()

  await phone.back()
  await enter(phone, '公寓审核', '/pages/enterprise/apply-apartment/records')
  await card(phone).getByText('去审核').click()
  await phone.isAt('/pages/enterprise/apply-apartment/detail')
  await phone.tap('拒绝')
  await answer(phone, '确认要拒绝吗')
  await phone.sees('拒绝审批需输入审批意见')
  await phone.tap('通过')
  await answer(phone, '确认要通过吗')
  await card(phone).getByText('已通过').waitFor()
})

test('overtime takes confirmed rooms only; a decoration belongs to the enterprise chosen on the home', async () => {
  const phone = await atEnterpriseHome()
  await pick(phone, '云谷智能科技', 1)
  await enter(phone, '空调加时', '/pages/enterprise/apply-air-overtime/index')
  await phone.tap('加时房间')
  await phone.sees('2号楼501')
  await phone.tap('全选')
  await phone.tap('取消')
  await phone.tap('提交')
  await phone.sees('请选择加时房间')
  await phone.tap('加时房间')
  await phone.tap('确认')
  await phone.tap('移除2号楼501')
  await pick(phone, '开始时间')
  await pick(phone, '结束时间')
  await phone.tap('提交')
  await phone.isAt('/pages/enterprise/apply-air-overtime/records')
  await phone.tap('2号楼502')
  await phone.isAt('/pages/enterprise/apply-air-overtime/detail')
  await phone.sees('66.00m²')

  await phone.back()
  await phone.back()
  await enter(phone, '装修申请', '/pages/enterprise/decoration/index')
  await phone.tap('装修地址')
  await phone.tap('南门岗亭')
  await phone.type('请输入装修公司名', '匠心装饰')
  await phone.type('请输入描述信息', '加装雨棚')
  await phone.tap('提交')
  await phone.sees('请选择附件')
  await attachPicture(phone)
  await phone.sees('1/3')
  await phone.tap('提交')
  await answer(phone, '点击确定跳转提交记录')
  await phone.isAt('/pages/enterprise/decoration/records')
  await card(phone).filter({ hasText: '山岚设计' }).getByText('南门岗亭').waitFor()
})

test('a manager opens a door after confirming, and adds a car to the fleet', async () => {
  const phone = await atEnterpriseHome()
  await enter(phone, '通行管理', '/pages/enterprise/pass-manage/index')
  await phone.tap('一键开门')
  await answer(phone, '是否确认开门？')
  await phone.sees('门禁设备离线')
  await card(phone).getByText('一键开门').click()
  await answer(phone, '是否确认开门？')
  await answer(phone, '开门成功')
  await card(phone).getByText('通行记录').click()
  await phone.isAt('/pages/enterprise/pass-manage/records')
  await card(phone).getByText('远程开门').waitFor()

  await phone.back()
  await phone.back()
  await enter(phone, '公车管理', '/pages/enterprise/manage-car/index')
  await enter(phone, '+新增车辆', '/pages/enterprise/manage-car/add-edit')
  await phone.tap('提交')
  await phone.sees('请输入正确的车牌号码')
  await phone.type('请输入车辆品牌', '岚图')
  await phone.type('请输入车牌号码', '粤BF12345')
  await phone.type('请输入司机姓名', '马骏')
  await phone.type('请输入司机电话', '13911220031')
  await pick(phone, '车辆规格', 1)
  await phone.tap('提交')
  await answer(phone, '点击确定跳转提交记录')
  await phone.sees('粤BF12345 7座商务车')
})
