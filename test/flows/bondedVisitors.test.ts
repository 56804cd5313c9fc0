/*
 * Tests visits to the bonded zone from both sides, and the staff list that a manager keeps. In the
 * first test a visitor and a host use separate phones on one backend: the visitor applies, the
 * host decides, and the visitor then cancels. The second test stays on the manager's phone and
 * moves from an invitation to its record and on to the staff. Faults of the backend are set just
 * before the tap they are meant for, since requests sent earlier would meet them instead.
 */
import { expect, test } from 'vitest'
import { office, people, useApp, type Phone } from './app'
import { addPhotoTo, atPortal } from './bondedZone'
import { atService, refuseOnce, sentBy, tapInCard } from './steps'

useApp()

/**
 * Taps "提交" and waits for the error message `fault`. Then waits until the button reads "提交" again, so that it can be
 * tapped anew.
 */
async function isStopped(phone: Phone, fault: string) {
  await phone.tap('提交')
  await phone.sees(fault)
  await phone.top.getByText('提交', { exact: true }).waitFor()
}

test('a visitor must know the phone number of the host; 访客审核 counts the visits yet to be reviewed', async () => {
  const visitor = await atService(people.su, '保税区来访', '/pages/home/bonded/apply-for/index')
  await visitor.type('请输入您的姓名', '苏小禾')
  await visitor.type('请填写您的手机号码', people.su.phone)
  await visitor.type('请输入受访人姓名', '王磊')
  await addPhotoTo(visitor)
  await isStopped(visitor, '请输入受访人电话')
  // Well-formed, but not the number of 王磊, so the backend refuses it. The number ending in 011 is
  // accepted below.
  await visitor.type('请填写受访人电话', '13900139099')
  await isStopped(visitor, '手机号与受访人不一致')
  await visitor.type('请填写受访人电话', '13900139011')
  await visitor.tap('提交')
  await visitor.sees('申请成功，请联系受访人审核')

  const host = await atPortal(people.chen)
  const badge = host.top.getByRole('button', { name: '访客审核' }).locator('.van-badge')
  // Three counts depend on each other: 4 visits with the new one, 3 after the approval, 2 after
  // the refusal. The badge has to follow when the host returns to the portal.
  await expect.poll(() => badge.textContent()).toBe('4')
  await host.tap('访客审核')
  await host.isAt('/pages/home/bonded/aduit/index')
  await host.card(/苏小禾.*受访人.*王磊/).waitFor()
  await host.tapAll('苏小禾', '审核通过', '确定')
  await host.sees('访客审核(3条)')
  await host.tap('韩雪')
  await host.tap('审核拒绝')
  await host.page.getByPlaceholder('请输入拒绝原因').fill('会议改期')
  expect(await sentBy(host, '/check', () => host.tap('审核拒绝'))).toMatchObject({
    checkStatus: 3,
    checkNote: '会议改期',
  })
  await host.sees('访客审核(2条)')
  await host.back()
  await expect.poll(() => badge.textContent()).toBe('2')

  await visitor.tap('申请记录')
  await visitor.isAt('/pages/home/bonded/apply-for/records')
  await tapInCard(visitor, '王磊(已审核)', '取消')
  // Set while the question is open, when the list has already loaded. A failure to load it again
  // must not hide that the visit was cancelled.
  await office('fault', { operation: '/bondedCompanyVisitor/getApplyList', code: 300 })
  await visitor.tap('确定')
  await visitor.sees('王磊(已取消)')
})

test('a manager cannot invite a visitor without an uploaded photo, and can add, change and remove staff', async () => {
  const phone = await atPortal(people.lin)
  await phone.tap('访客邀约')
  await phone.isAt('/pages/home/bonded/invitation/index')
  await phone.type('请输入访客姓名', '顾北')
  await phone.type('请填写访客电话', '13700137099')
  await phone.tap('请选择时段')
  const today = phone.page.locator('.van-calendar__day[role=gridcell]:not(.van-calendar__day--disabled)').first()
  // Two taps on the same day make it both the start and the end of the period.
  await today.click()
  await today.click()
  await phone.tap('确认')
  await addPhotoTo(phone)
  // The first attempt stops with a message about the picture; the next tap sends the same form
  // without choosing the photo again.
  await refuseOnce('/file/upload4Bonded')
  await phone.tap('提交')
  await phone.sees('图片上传失败，请稍后重试')
  await phone.tap('提交')
  await phone.tap('继续邀约')
  // The photo of the invitation just sent must not be carried over to the next one.
  await phone.tap('提交')
  await phone.sees('请选择附件')
  await phone.back()
  await phone.tap('访客记录')
  await phone.isAt('/pages/home/bonded/records/index')
  await tapInCard(phone, '顾北', '撤销')
  await office('fault', { operation: '/bondedCompanyVisitor/getVisitorList', code: 300 })
  await phone.tap('确定')
  await phone.card('顾北').getByText('已撤销').waitFor()
  await phone.back()

  await phone.tap('新增人员')
  await phone.isAt('/pages/home/bonded/personnel-management/index')
  await phone.type('请输入真实姓名', '顾南')
  await phone.type('请填写手机号', '13700137098')
  await phone.type('请选择部门名称', '夜')
  // Closes the list of suggestions only: the form stays open, and the department can be typed
  // again.
  await phone.back()
  await phone.top.getByRole('listbox').waitFor({ state: 'hidden' })
  await phone.type('请选择部门名称', '夜班组')
  await phone.back()
  await phone.top.getByRole('listbox').waitFor({ state: 'hidden' })
  await addPhotoTo(phone)
  await phone.tap('提交')
  await phone.tap('查看列表')
  await phone.sees('人员记录(6人)')
  await tapInCard(phone, '顾南', '修改')
  await phone.sees('修改人员')
  // 夜班组 was typed and not chosen from the list, so it travels as a name with an empty id. The
  // photo saved earlier still counts, though none is added while editing.
  expect(await sentBy(phone, '/saveByApp', () => phone.tap('提交'))).toMatchObject({
    trueName: '顾南',
    deptId: '',
    deptName: '夜班组',
    itemList: 'A1',
    fileLength: 1,
    userImage: expect.stringMatching(/./),
  })
  await phone.tap('返回列表')
  // A landline number in an existing record must not prevent it from being saved again.
  await tapInCard(phone, '0755-86271100', '修改')
  await phone.tap('提交')
  await phone.tap('返回列表')
  await tapInCard(phone, '顾南', '撤销')
  await phone.tap('确定')
  // Back to 5 from the 6 seen after the new entry.
  await phone.sees('人员记录(5人)')
})
