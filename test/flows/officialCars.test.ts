/*
 * Follows applications for a company car from the form through approval or refusal to return or
 * cancellation. Chen applies and Lin approves, each on a phone of their own, so a decision on one
 * phone has to reach a page already open on the other. Where no second user is needed, office
 * takes the step for the company, or one phone plays both parts. Requests are checked as well as
 * pages, since some mistakes show only in what is sent.
 */
import { expect, test } from 'vitest'
import { idOf } from '../../sandbox/kit/ids'
import { office, people, tapEntry, useApp } from './app'
import { agreeTo, atEnterpriseHome, atServices, refuseOnce, sentBy, turn } from './steps'

useApp()

test('a user applies for a company car, gets it with a driver, extends the time once and returns the car', async () => {
  const [chen, lin] = await Promise.all([atServices(people.chen), atEnterpriseHome()])
  await tapEntry(chen, '公车申请', '/pages/enterprise/apply-car/index')
  await chen.type('请输入使用人姓名', '唐一舟')
  await chen.type('请输入使用人电话', '15820017743')
  await chen.type('出发地', '云谷园区')
  await chen.type('请输入乘车人数', '6')
  // The return time is chosen first on purpose. Changing the time of use afterwards must clear it,
  // which the prompt to choose it again proves.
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
  // Chen may see only Chen's own records, so the list must be requested with Chen's phone number.
  const asked = await sentBy(chen, '/findApplyPageList', () => agreeTo(chen, '点击确定跳转提交记录'))
  expect(asked.phone).toBe(people.chen.phone)
  await chen.isAt('/pages/enterprise/apply-car/records')
  await chen.card().click()
  await chen.isAt('/pages/enterprise/apply-car/detail')

  await tapEntry(lin, '公车审核', '/pages/enterprise/apply-car/verify')
  await lin.card().getByText('去审核').click()
  await lin.isAt('/pages/enterprise/apply-car/verify-submit')
  // Approving without a car gets as far as the confirmation and is then turned down, so the same
  // taps are repeated once a car is chosen.
  await lin.tap('通过')
  await agreeTo(lin, '确认要通过吗?')
  await lin.sees('请选择车辆')
  await turn(lin, '车辆选择')
  await lin.tap('通过')
  await agreeTo(lin, '确认要通过吗?')
  await agreeTo(lin, '点击确定跳转提交记录')
  await lin.top.getByRole('tab', { name: '已通过', selected: true }).waitFor()

  // This page was opened before the approval, so it is loaded again to get the new state.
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
  // The time can be extended only once, so the button must be gone as soon as the extension shows.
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

test('refusing an application for a car and cancelling an approved one both work at the second attempt if the first fails', async () => {
  const phone = await atEnterpriseHome()
  await tapEntry(phone, '公车审核', '/pages/enterprise/apply-car/verify')
  await phone.card().getByText('去审核').click()
  await turn(phone, '车辆选择')
  await phone.type('请输入备注内容', '当天车辆已排满')
  await refuseOnce('/officialCarApply/saveApplyApprove', '该申请已处理，请刷新后查看')
  // Passes only if the app requests the list again although the refusal failed: the message says
  // that the application was already dealt with, so the list on the phone may be out of date.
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
  // The first round meets the prepared failure, the second goes through with the same taps. The
  // button must therefore still work after the error.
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

test('if an approver has refused an application, the applicant’s attempt to cancel it makes the page and the list show the refusal', async () => {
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
  // The number finds this application in the lists of both users, where other cards may be
  // present.
  const number = (await chen.card().getByText('申请单号').textContent())!
  await chen.tap(number)
  await tapEntry(lin, '公车审核', '/pages/enterprise/apply-car/verify')
  await lin.card(number).getByText('去审核').click()
  await turn(lin, '车辆选择')
  await lin.tap('拒绝')
  await agreeTo(lin, '确认要拒绝吗?')

  // Nothing has reloaded this page since Lin's refusal, so it still offers to cancel. The
  // backend's answer is what tells it of the new state, and the button must then disappear.
  await chen.tap('取消申请')
  await agreeTo(chen, '确定要取消用车吗？')
  await chen.sees('当前状态不能取消用车')
  await chen.lacks('取消申请')
  await chen.back()
  // The list was loaded before the refusal too, and must show it after the way back without a
  // reload by the user.
  await chen.card(number).getByText('驳回申请').waitFor()
})
