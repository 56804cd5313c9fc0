/*
 * Exercises the pages that an enterprise's manager uses, and the forms for borrowing, rooms, cars
 * and building work. Most tests start at the enterprise home, open a page from its entry, submit a
 * form first incomplete and then complete, and look for the result among the records. The
 * enterprise chosen on the home carries over to the pages opened from it. Some answers are
 * altered, held back or refused to reach states that the backend would not give by itself.
 */
import { expect, test } from 'vitest'
import { moveTo, people, phoneOf, sentTo, tapEntry, useApp } from './app'
import {
  addPhoto,
  agreeTo,
  atEnterpriseHome,
  atService,
  hold,
  pick,
  pickInSheet,
  refuseOnce,
  sentBy,
  turn,
} from './steps'

useApp()

test('the enterprise home switches to an enterprise that the user manages, and the pages opened from there use that enterprise, too', async () => {
  const phone = await phoneOf(people.lin)
  // The real answer is fetched and only the first enterprise is changed to one that the user does
  // not manage. This must be in place before the home asks, which then has to pass over it and
  // show 山岚设计.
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
  // Reloading drops what the page holds in memory, so the chosen enterprise has to survive
  // elsewhere.
  await phone.reload()
  await expect.poll(() => phone.top.getByLabel('企业名称').inputValue()).toBe('山岚设计')
  await phone.open('/pages/enterprise/pass-manage/index')
  await phone.sees('2 号楼 5 层工作室')
  await phone.open('/pages/service/repair-report/index')
  await phone.top.locator('.van-field', { hasText: /企业名称.*山岚设计/ }).waitFor()
})

test('choosing another hotel clears the chosen room type, and a manager cannot refuse an application without typing an opinion', async () => {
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
  // Order matters here: the room type is chosen first so that the change of hotel has something to
  // clear. Submitting then names the room type as missing.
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
  // Agreeing does not refuse the application yet, because the missing opinion is noticed
  // afterwards. Approving below goes through without one.
  await agreeTo(phone, '确认要拒绝吗')
  await phone.sees('拒绝审批需输入审批意见')
  await phone.tap('通过')
  await agreeTo(phone, '确认要通过吗')
  await phone.card().getByText('已通过').waitFor()
})

test('空调加时 takes only rooms that were chosen with 确认; 装修申请 applies for the enterprise chosen on the enterprise home', async () => {
  const phone = await atEnterpriseHome()
  await turn(phone, '云谷智能科技', 1)
  await tapEntry(phone, '空调加时', '/pages/enterprise/apply-air-overtime/index')
  await phone.tap('加时房间')
  await phone.sees('2号楼501')
  await phone.tap('全选')
  // 取消 discards the ticks for the form, so submitting still asks for a room.
  await phone.tap('取消')
  await phone.tap('提交')
  await phone.sees('请选择加时房间')
  await phone.tap('加时房间')
  // Nothing is ticked anew after reopening, yet 确认 now hands rooms over, 2号楼501 among them. It is
  // removed again, and the record is found under 2号楼502.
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
  await pick(phone, '企业名称', '云谷智能科技')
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
  // Enterprise and address are looked for on the same card, so two separate records could not
  // satisfy this together.
  await phone.card().filter({ hasText: '云谷智能科技' }).getByText('南门岗亭').waitFor()
})

test('a manager opens a door after confirming, and adds a car to the fleet', async () => {
  const phone = await atEnterpriseHome()
  await tapEntry(phone, '通行管理', '/pages/enterprise/pass-manage/index')
  await phone.tap('一键开门')
  await agreeTo(phone, '是否确认开门？')
  // A door that is offline ends the attempt with this message. The next attempt has to ask for
  // confirmation again.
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

  // Edits the car with this plate and returns the request that saved it. Without a brand nothing
  // is typed, so the request shows what the form had loaded.
  const change = async (plate: string, brand?: string) => {
    // The swipe needs the height of the row on the screen, because 编辑 is reached by pulling that
    // row to the left.
    await phone.swipeLeft((await phone.top.getByText(plate).boundingBox())!.y)
    await phone.top.locator('.van-swipe-cell', { hasText: plate }).getByText('编辑').tap()
    await agreeTo(phone, '您确认要编辑这条记录吗')
    if (brand) await phone.type('请输入车辆品牌', brand)
    const saved = await sentBy(phone, '/officialCar/save', () => phone.tap('提交'))
    await agreeTo(phone, '点击确定跳转提交记录')
    return saved
  }
  // Saving an untouched form must send the values back as they were: the long brand uncut, and
  // null still null instead of an empty text.
  expect(await change('粤B5M773')).toMatchObject({ carBrand: '大众 帕萨特 2023 款 改款 330TSI 豪华版', note: null })
  expect(await change('粤B1C469')).toMatchObject({ seatNumber: 8, status: 2, carColor: null, purchasingTime: null })

  // With the answer for the list held back, the car is edited twice in a row. The second form must
  // already hold 岚图梦想家, although the fresh list has not arrived.
  const list = await hold(phone, '/officialCar/findPageList')
  await change('粤BF12345', '岚图梦想家')
  expect(await change('粤BF12345')).toMatchObject({ carBrand: '岚图梦想家' })
  list.release()
})

test('if the item that a user applied for is no longer offered, the form holds none until the user chooses another', async () => {
  const phone = await atService(people.chen, '物品借用', '/pages/enterprise/goods-borrow/index')
  await phone.sees('长柄雨伞')
  await pickInSheet(phone, '预计领取时间', '确认')
  await refuseOnce('/borrowItemRecord/save', '该物品已被借完')
  // This is set up after the form has loaded, so it affects the next request for the options. The
  // first item, the one the form had chosen, is cut from that answer.
  await phone.page.route('**/borrowItem/optionList*', async route => {
    const response = await route.fetch()
    const { data, ...envelope } = await response.json()
    await route.fulfill({ response, json: { ...envelope, data: data.slice(1) } })
  })
  const applications = sentTo(phone, '/borrowItemRecord/save')
  // The refused application makes the form fetch the options again, and that request is awaited
  // here.
  await sentBy(phone, '/borrowItem/optionList', () => phone.tap('提交'))
  await phone.sees('请选择借用物品')
  await phone.tap('提交')
  // The count includes the refused application. A second entry would mean that the form had sent
  // one without a chosen item.
  expect(applications).toHaveLength(1)
})
