import { expect, test } from 'vitest'
import { idOf } from '../../sandbox/kit/ids'
import { moveTo, office, people, phoneOf, tapEntry, useApp, type Phone } from './app'
import { addPhoto, agreeTo, inClassicHome, refuseOnce, sentBy } from './steps'

useApp()

async function atServices(person: { phone: string }) {
  const phone = await inClassicHome(person)
  await phone.tap('服务')
  await phone.isAt('/pages/tabBars/service')
  return phone
}

async function atEnterpriseHome() {
  const phone = await atServices(people.lin)
  await tapEntry(phone, '企业管理', '/pages/enterprise/index')
  return phone
}

/** Opens the wheels of a row, moves the first one on by `steps` and confirms. */
async function turn(phone: Phone, row: string, steps = 0) {
  await phone.tap(row)
  await phone.rests()
  const picker = phone.top.locator('.van-picker')
  for (let step = 0; step < steps; step += 1) {
    await picker.locator('.van-picker-column__item--selected + li').first().click()
  }
  await picker.locator('.van-picker__confirm').click()
  await picker.waitFor({ state: 'detached' })
}

test('a car is applied for, assigned with its driver, extended once and returned', async () => {
  const [chen, lin] = await Promise.all([atServices(people.chen), atEnterpriseHome()])
  await tapEntry(chen, '公车申请', '/pages/enterprise/apply-car/index')
  await chen.type('请输入使用人姓名', '唐一舟')
  await chen.type('请输入使用人电话', '15820017743')
  await chen.type('出发地', '云谷园区')
  await chen.type('请输入乘车人数', '6')
  await turn(chen, '预计还车时间')
  await turn(chen, '用车时间', 1)
  await chen.sees('请选择预计还车时间')
  await turn(chen, '预计还车时间')
  await chen.tap('提交')
  await chen.sees('请填写目的地')
  await chen.type('目的地', '蛇口码头')
  const applied = await sentBy(chen, '/officialCarApply/saveApply', () => chen.tap('提交'))
  expect(applied).toMatchObject({ userId: idOf(`account/${people.chen.phone}`), applyUserPhone: people.chen.phone })
  expect(applied.preReturnTime > applied.applyUseTime).toBe(true)
  // Only who manages the cars asks for everybody's records.
  const asked = await sentBy(chen, '/findApplyPageList', () => agreeTo(chen, '点击确定跳转提交记录'))
  expect(asked.phone).toBe(people.chen.phone)
  await chen.isAt('/pages/enterprise/apply-car/records')
  await chen.card().click()
  await chen.isAt('/pages/enterprise/apply-car/detail')

  await tapEntry(lin, '公车审核', '/pages/enterprise/apply-car/verify')
  await lin.card().getByText('去审核').click()
  await lin.isAt('/pages/enterprise/apply-car/verify-submit')
  await lin.tap('通过')
  await agreeTo(lin, '确认要通过吗?')
  await lin.sees('请选择车辆')
  await turn(lin, '车辆选择')
  await lin.tap('通过')
  await agreeTo(lin, '确认要通过吗?')
  await agreeTo(lin, '点击确定跳转提交记录')
  await lin.top.getByRole('tab', { name: '已通过', selected: true }).waitFor()

  await chen.reload()
  await chen.sees('已通过')
  await chen.open('/pages/enterprise/apply-car/records')
  await chen.tap('待还车')
  await chen.card().getByText('赵建国').click()
  await chen.isAt('/pages/enterprise/apply-car/detail')
  await chen.tap('申请续时')
  await agreeTo(chen, '确认要续时吗')
  await agreeTo(chen, '您已成功续时')
  await chen.sees('续时时间')
  await chen.lacks('申请续时')
  await chen.back()
  await chen.tap('全部记录')
  await chen.card().getByRole('button', { name: '还车' }).click()
  await chen.isAt('/pages/enterprise/apply-car/return-car')
  await chen.tap('提交')
  await chen.card().getByText('还车中').waitFor()
  await office('step', { group: '公车还车', step: '通过', text: '车已入库' })
  await chen.tap('已完成')
  await chen.card().getByText('赵建国').click()
  await chen.sees('车已入库')
})

test('a refused application is listed as such, and an approved one can be cancelled after a failure', async () => {
  const phone = await atEnterpriseHome()
  await tapEntry(phone, '公车审核', '/pages/enterprise/apply-car/verify')
  await phone.card().getByText('去审核').click()
  await turn(phone, '车辆选择')
  await phone.type('请输入备注内容', '当天车辆已排满')
  await refuseOnce('/officialCarApply/saveApplyApprove', '该申请已处理，请刷新后查看')
  await sentBy(phone, '/findApplyPageList', async () => {
    await phone.tap('拒绝')
    await agreeTo(phone, '确认要拒绝吗?')
  })
  await phone.sees('该申请已处理，请刷新后查看')
  await phone.tap('拒绝')
  await agreeTo(phone, '确认要拒绝吗?')
  await agreeTo(phone, '点击确定跳转提交记录')
  await phone.top.getByRole('tab', { name: '已拒绝', selected: true }).waitFor()
  await phone.card().click()
  await phone.sees('当天车辆已排满')

  await phone.backBy(2)
  await tapEntry(phone, '公车申请', '/pages/enterprise/apply-car/index')
  await phone.tap('申请记录')
  await phone.tap('待还车')
  await phone.card().filter({ hasText: '赵建国' }).getByText('详情').click()
  await refuseOnce('/officialCarApply/cancelApplyOfficialCar', '请重试')
  for (const result of ['请重试', '您已成功取消用车业务']) {
    await phone.tap('取消申请')
    await agreeTo(phone, '确定要取消用车吗？')
    await phone.sees(result)
  }
  await phone.tap('确定')
  await phone.lacks('取消申请')
  await phone.back()
  await phone.card().getByText('孙海波').waitFor()
})

test('a request that was refused meanwhile reads so after a step that comes too late, in its list, too', async () => {
  const [chen, lin] = await Promise.all([atServices(people.chen), atEnterpriseHome()])
  await tapEntry(chen, '公车申请', '/pages/enterprise/apply-car/index')
  for (const [field, text] of Object.entries({
    请输入使用人姓名: '唐一舟',
    请输入使用人电话: '15820017743',
    出发地: '云谷园区',
    请输入乘车人数: '6',
    目的地: '蛇口码头',
  }))
    await chen.type(field, text)
  await turn(chen, '用车时间')
  await turn(chen, '预计还车时间')
  await chen.tap('提交')
  await agreeTo(chen, '点击确定跳转提交记录')
  const number = (await chen.card().getByText('申请单号').textContent())!
  await chen.tap(number)
  await tapEntry(lin, '公车审核', '/pages/enterprise/apply-car/verify')
  await lin.card(number).getByText('去审核').click()
  await turn(lin, '车辆选择')
  await lin.tap('拒绝')
  await agreeTo(lin, '确认要拒绝吗?')

  await chen.tap('取消申请')
  await agreeTo(chen, '确定要取消用车吗？')
  await chen.sees('当前状态不能取消用车')
  await chen.lacks('取消申请')
  await chen.back()
  await chen.card(number).getByText('驳回申请').waitFor()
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
  await tapEntry(phone, '企业管理', '/pages/enterprise/index')
  await phone.top.getByRole('heading', { name: '山岚设计' }).waitFor()
  await tapEntry(phone, '场地证明', '/pages/enterprise/room-certificate/index')
  await phone.reload()
  await expect.poll(() => phone.top.getByLabel('企业名称').inputValue()).toBe('山岚设计')
  await phone.open('/pages/enterprise/pass-manage/index')
  await phone.sees('2 号楼 5 层工作室')
})

test('a stay never keeps a room type of another hotel, and is refused only with an opinion', async () => {
  const phone = await atEnterpriseHome()
  await tapEntry(phone, '公寓申请', '/pages/enterprise/apply-apartment/index')
  await phone.sees('标准单间')
  await phone.sees('共1晚')
  await phone.tap('提交')
  await phone.sees('至少需要添加1位入住人')
  await phone.tap('新增入住人')
  await phone.type('请输入姓名', '沈乐怡')
  await phone.type('请输入手机号', '18620034561')
  await phone.tap('确认')
  await turn(phone, '客房类型', 2)
  await turn(phone, '酒店名称', 1)
  await phone.tap('提交')
  await phone.sees('客房类型不能为空')
  await turn(phone, '客房类型')
  await phone.tap('提交')
  await phone.isAt('/pages/enterprise/apply-apartment/records')
  await phone.card().getByText('湖景大床房').waitFor()
  await phone.card(people.chen.phone).waitFor()

  await phone.back()
  await tapEntry(phone, '公寓审核', '/pages/enterprise/apply-apartment/records')
  await phone.card().getByText('去审核').click()
  await phone.isAt('/pages/enterprise/apply-apartment/detail')
  await phone.tap('拒绝')
  await agreeTo(phone, '确认要拒绝吗')
  await phone.sees('拒绝审批需输入审批意见')
  await phone.tap('通过')
  await agreeTo(phone, '确认要通过吗')
  await phone.card().getByText('已通过').waitFor()
})

test('overtime takes confirmed rooms only; a decoration belongs to the enterprise chosen on the home', async () => {
  const phone = await atEnterpriseHome()
  await turn(phone, '云谷智能科技', 1)
  await tapEntry(phone, '空调加时', '/pages/enterprise/apply-air-overtime/index')
  await phone.tap('加时房间')
  await phone.sees('2号楼501')
  await phone.tap('全选')
  await phone.tap('取消')
  await phone.tap('提交')
  await phone.sees('请选择加时房间')
  await phone.tap('加时房间')
  await phone.tap('确认')
  await phone.tap('移除2号楼501')
  await turn(phone, '开始时间')
  await turn(phone, '结束时间')
  await phone.tap('提交')
  await phone.isAt('/pages/enterprise/apply-air-overtime/records')
  await phone.tap('2号楼502')
  await phone.isAt('/pages/enterprise/apply-air-overtime/detail')
  await phone.sees('66.00m²')

  await phone.backBy(2)
  await tapEntry(phone, '装修申请', '/pages/enterprise/decoration/index')
  await phone.tap('装修地址')
  await phone.tap('南门岗亭')
  await phone.type('请输入装修公司名', '匠心装饰')
  await phone.type('请输入描述信息', '加装雨棚')
  await phone.tap('提交')
  await phone.sees('请选择附件')
  await addPhoto(phone)
  await phone.sees('1/3')
  await phone.tap('提交')
  await agreeTo(phone, '点击确定跳转提交记录')
  await phone.isAt('/pages/enterprise/decoration/records')
  await phone.card().filter({ hasText: '山岚设计' }).getByText('南门岗亭').waitFor()
})

test('a manager opens a door after confirming, and adds a car to the fleet', async () => {
  const phone = await atEnterpriseHome()
  await tapEntry(phone, '通行管理', '/pages/enterprise/pass-manage/index')
  await phone.tap('一键开门')
  await agreeTo(phone, '是否确认开门？')
  await phone.sees('门禁设备离线')
  await phone.card().getByText('一键开门').click()
  await agreeTo(phone, '是否确认开门？')
  await agreeTo(phone, '开门成功')
  await phone.card().getByText('通行记录').click()
  await phone.isAt('/pages/enterprise/pass-manage/records')
  await phone.card().getByText('远程开门').waitFor()

  await phone.backBy(2)
  await tapEntry(phone, '公车管理', '/pages/enterprise/manage-car/index')
  await tapEntry(phone, '+新增车辆', '/pages/enterprise/manage-car/add-edit')
  await phone.tap('提交')
  await phone.sees('请输入正确的车牌号码')
  await phone.type('请输入车辆品牌', '岚图')
  await phone.type('请输入车牌号码', '粤BF12345')
  await phone.type('请输入司机姓名', '马骏')
  await phone.type('请输入司机电话', '13911220031')
  await turn(phone, '车辆规格', 1)
  await phone.tap('提交')
  await agreeTo(phone, '点击确定跳转提交记录')
  await phone.sees('粤BF12345 7座商务车')

  const change = async (plate: string) => {
    await phone.swipeLeft((await phone.top.getByText(plate).boundingBox())!.y)
    await phone.top.locator('.van-swipe-cell', { hasText: plate }).getByText('编辑').tap()
    await agreeTo(phone, '您确认要编辑这条记录吗')
    const saved = await sentBy(phone, '/officialCar/save', () => phone.tap('提交'))
    await agreeTo(phone, '点击确定跳转提交记录')
    return saved
  }
  expect(await change('粤B5M773')).toMatchObject({ carBrand: '大众 帕萨特 2023 款 改款 330TSI 豪华版', note: null })
  expect(await change('粤B1C469')).toMatchObject({ seatNumber: 8, status: 2, carColor: null, purchasingTime: null })
})
