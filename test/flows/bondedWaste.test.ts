/*
 * Tests the path of a waste order between three people: an applicant, a collector who accepts and
 * loads the waste, and a manager who checks it. Each has a phone, and all work on one backend, so
 * what one of them submits has to turn up in the lists of the others. The first test takes an
 * order through refusal, correction and approval. The other two cover orders that change elsewhere
 * and requests that fail halfway. The helpers look for buttons in the footer and for orders under
 * a tab, since the same words occur in several places.
 */
import { expect, test } from 'vitest'
import { idOf } from '../../sandbox/kit/ids'
import { office, people, sentTo, useApp, type Phone } from './app'
import { addPhotoTo, atPortal } from './bondedZone'
import { pick, refuseOnce, sentBy } from './steps'

useApp()

/**
 * `outcome` is the text that must appear after the question is confirmed. It may also be the sign
 * of a failure, such as 重新加载 further down.
 */
async function confirm(phone: Phone, button: string, outcome: string) {
  await phone.top.locator('footer').getByRole('button', { name: button }).click()
  await phone.tap('确定')
  await phone.sees(outcome)
}

async function openOrder(phone: Phone, tab: string, text: string) {
  await phone.top.getByRole('tab', { name: tab }).click()
  await phone.top.getByText(text).click()
  // The place of collection belongs to the details, so the order has loaded once it shows.
  await phone.top.getByText('上门地点').waitFor()
}

test('a waste order that the manager has refused can be corrected and then approved', async () => {
  const applicant = await atPortal(people.chen)
  await applicant.isAt('/pages/home/bonded/index')
  await applicant.tap('回收申请')
  await applicant.isAt('/pages/home/bonded/waste/apply')
  await applicant.type('请输入上门地点', '二号仓门口')
  await applicant.type('请输入固料详情', '一批旧线缆')
  await pick(applicant, '上门时间')
  await applicant.tap('提交')
  await applicant.isAt('/pages/home/bonded/waste/apply-list')

  const collector = await atPortal(people.jiang)
  await collector.tap('固废接单')
  await collector.isAt('/pages/home/bonded/waste/collect')
  await openOrder(collector, '待接单', '一批旧线缆')
  await collector.isAt('/pages/home/bonded/waste/collect-detail')
  await confirm(collector, '接单', '接单成功')
  await confirm(collector, '确认接收', '确认接收成功')
  await collector.tap('申请装车')
  await collector.sees('请填写车牌号码')
  await collector.type('请输入车牌号码', '粤B8T100')
  await collector.tap('添加固废')
  await collector.type('请填写固废名称', '铜芯线')
  // Incomplete numbers on purpose: a lone point becomes 0, and `-.3` loses its sign and becomes
  // 0.3. The applicant's page shows both results below.
  await collector.type('请填写总价(元)', '.')
  await collector.type('请填写重量(吨)', '-.3')
  await addPhotoTo(collector)
  await collector.tap('确定')
  await refuseOnce('/file/upload4Bonded')
  // Listens from before the first attempt. Its first body already has the address of the picture,
  // so the attempt with the failed upload sent no order without it.
  const saved = sentTo(collector, '/bondedWasteDetail/saveDetail')
  await collector.tap('暂存')
  await collector.sees('“铜芯线”的图片上传失败')
  await collector.tap('暂存')
  await collector.sees('暂存成功')
  expect(saved[0]!.wasteDetail).toMatchObject([{ url: expect.stringMatching(/./) }])
  await confirm(collector, '申请装车', '申请成功')

  await openOrder(applicant, '进行中', '一批旧线缆')
  // Anchored at both ends, as a longer amount such as 10元 would match otherwise.
  await applicant.sees(/^0元$/)
  await applicant.sees(/^0\.3吨$/)
  // The waste was saved for later and then submitted, but it must be listed once, not once per
  // request.
  await expect.poll(() => applicant.top.locator('tbody tr').count()).toBe(1)
  await applicant.lacks('核验通过')

  const manager = await atPortal(people.zhou)
  await manager.tap('固废管理')
  await manager.isAt('/pages/home/bonded/waste/manage')
  // Makes the list of waste fail while the order itself loads, so that the page has to offer 重新加载.
  await refuseOnce('/bonded/bondedWasteDetail/findDetailList')
  await openOrder(manager, '待核验', '一批旧线缆')
  await manager.isAt('/pages/home/bonded/waste/manage-detail')
  await manager.tap('重新加载')
  await manager.sees('铜芯线')
  await manager.tap('核验不通过')
  await manager.type('请输入不通过原因', '车牌与现场不符')
  await manager.tap('确定')
  await manager.isAt('/pages/home/bonded/waste/manage')
  await manager.top.getByRole('tab', { name: '待核验', selected: true }).waitFor()
  await manager.lacks('一批旧线缆')

  await collector.back()
  await openOrder(collector, '进行中', '一批旧线缆')
  await collector.sees('申请装车')
  await collector.type('请输入车牌号码', '粤B8T200')
  await confirm(collector, '申请装车', '申请成功')

  await openOrder(manager, '全部', '一批旧线缆')
  // The corrected plate and the earlier reason for the refusal stand side by side, so the
  // correction does not erase the history.
  await manager.sees('粤B8T200')
  await manager.sees('车牌与现场不符')
  await confirm(manager, '核验通过', '核验已通过')
  await manager.card(/待出区.*一批旧线缆/).waitFor()
  await manager.back()
  await manager.isAt('/pages/home/bonded/index')
})

test('a page cannot save changes to an order that somebody else has moved to its next status meanwhile; the order reloads', async () => {
  const collector = await atPortal(people.jiang)
  await collector.tap('固废接单')
  await openOrder(collector, '进行中', '破损的木托盘与外箱')
  // Changes the page only, until it is saved. As the order moves on before that, saving is
  // refused, and the reloaded order contains 废纸箱 again.
  await collector.tap('删除废纸箱')
  await office('step', { group: '保税区固废工单', step: '申请装车', id: idOf('bonded-waste/-6') })
  await collector.tap('暂存')
  await collector.sees('工单状态已变更')
  await collector.sees('废纸箱')
})

test('an accepted order that fails to reload no longer offers 接单; if refusing an order fails, the typed reason is kept; 拒单 leads to the list even after a reload of the browser', async () => {
  const collector = await atPortal(people.jiang)
  await collector.tap('固废接单')
  await openOrder(collector, '待接单', '拆包剩下的纸箱')
  // Accepting succeeds, but the request that fetches the order afterwards fails. The old data
  // would still offer 接单, which must not be possible a second time.
  await refuseOnce('/bonded/bondedWasteRecords/findById')
  await confirm(collector, '接单', '重新加载')
  await expect.poll(() => collector.top.getByRole('button', { name: '接单' }).count()).toBe(0)
  await collector.tap('重新加载')
  await collector.sees('确认接收')

  await collector.reload()
  await collector.tap('拒单')
  await collector.type('请输入拒单原因', '本周没有空车')
  await refuseOnce('/bonded/bondedWasteRecords/updateStatus', '系统繁忙')
  await collector.tap('确定')
  await collector.sees('系统繁忙')
  // Nothing is typed again before this tap, so the note in the request proves that the dialog kept
  // the reason.
  const sent = await sentBy(collector, 'updateStatus', () => collector.tap('确定'))
  expect(sent).toMatchObject({ status: '8', note: '本周没有空车' })
  await collector.isAt('/pages/home/bonded/waste/collect')
})
