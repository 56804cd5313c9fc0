/*
 * Follows money through the app: invoices for orders and bills, the reading of a bill, and a
 * top-up. Each test goes through the user interface and, where something is sent, compares the
 * collected request bodies with what the page showed. Those lists also prove that a double click
 * or an invalid amount sends nothing extra. `office` supplies a single failure and, later, the
 * issued invoice.
 */
import { expect, test } from 'vitest'
import { office, people, phoneOf, useApp, type Phone } from './app'

useApp()

/** The bodies of all that the phone sends to an operation from now on. */
function sentTo(phone: Phone, path: string) {
  const bodies: Record<string, unknown>[] = []
  // The path may stand anywhere in the URL, so `/invoiceApply/` covers a group of operations and
  // `/invoiceRecord/save` just one. The returned array keeps filling after the function has ended.
  phone.page.on('request', request => request.url().includes(path) && bodies.push(request.postDataJSON()))
  return bodies
}

const ticks = (phone: Phone) => phone.top.getByRole('checkbox', { name: '选择' })

/**
 * Returns right after the tap, without waiting for the entry's page, so each caller checks `isAt`
 * before it acts there.
 */
async function openEnterpriseEntry(entry: string) {
  const phone = await phoneOf(people.lin)
  await phone.tap('我的')
  await phone.tap('企业管理')
  await phone.isAt('/pages/enterprise/index')
  await phone.tap(entry)
  return phone
}

test('paid orders get one invoice over what was paid, under a title that is saved on the way', async () => {
  const phone = await phoneOf(people.lin)
  const sent = sentTo(phone, '/invoiceApply/')
  await phone.tap('我的')
  await phone.tap('开具发票')
  await phone.isAt('/pages/special-mall/invoice/index')
  await phone.tap('商城')
  await phone.tap('下一步')
  await phone.sees('请选择商品')
  await phone.tap('全选')
  // The number of orders and the sum are read now, because the form and the record that follow
  // must agree with them.
  const count = await ticks(phone).count()
  const money = await phone.top.locator('.selection-bar b').innerText()
  await phone.tap('下一步')
  const title = phone.top.getByPlaceholder('请输入发票抬头')
  await expect.poll(() => title.inputValue()).toBe('珠海云谷智能科技有限公司')

  await phone.tap('选择抬头')
  await phone.tap('新增抬头')
  await phone.isAt('/pages/special-mall/invoice/invoice-title')
  await phone.type('请输入发票抬头', '林建国')
  // The capitals in the ending make this address invalid. The later one, with a dot and a hyphen
  // before the @, must pass, and 个人 needs no tax number.
  await phone.type('请输入接收邮箱', 'lin@mail.COM')
  await phone.top.getByRole('switch').click()
  await phone.tap('保存')
  await phone.sees('请输入税号')
  await phone.sees('请输入正确的邮箱')
  await phone.tap('个人')
  await phone.type('请输入接收邮箱', 'lin.j-g@mail.com')
  await phone.tap('保存')
  await phone.tap('确定')
  await phone.isAt('/pages/special-mall/invoice/add-from')
  await expect.poll(() => title.inputValue()).toBe('林建国')
  await phone.tap('取消')

  // The fault applies once, so the first 提交 fails and the second succeeds from the same form.
  await office('fault', { operation: '/invoiceApply/save', code: 300, msg: '税控系统繁忙', times: 1 })
  await phone.tap('提交')
  await phone.sees('税控系统繁忙')
  await phone.tap('提交')
  await phone.tap('查看记录')
  expect(sent[1]).toMatchObject({ recordType: 1, money, invoiceType: '2', title: '林建国' })
  expect(sent[1]).not.toHaveProperty('id')

  await phone.tap(`${money}元`)
  await phone.tap(`含 ${count} 条订单明细`)
  await phone.isAt('/pages/special-mall/order/detail')
  // Three steps lead back from the order to the list of orders to choose from. It must be empty
  // with an estimate of 0.00, since 全选 put every order on the invoice.
  for (let step = 0; step < 3; step += 1) await phone.back()
  await phone.sees('暂无相关数据')
  await phone.sees('预估：￥0.00')

  for (const kind of ['优惠券', '圈子活动']) {
    await phone.back()
    await phone.tap(kind)
    await ticks(phone).first().waitFor()
    await phone.tap('全选')
    await phone.tap('下一步')
    await phone.type('请填写备注', '报销')
    // The title saved earlier is now filled in without being chosen again.
    await expect.poll(() => title.inputValue()).toBe('林建国')
    await phone.tap('提交')
    await phone.isAt('/pages/special-mall/invoice/success')
    await phone.back()
    await phone.sees('暂无相关数据')
  }
})

test('a manager reads a bill down to its meters', async () => {
  const phone = await openEnterpriseEntry('企业账单')
  await phone.isAt('/pages/enterprise/enterprise-bill/index')
  await phone.tap('未缴清')
  await phone.top.getByText('查看详情').first().click()
  await phone.sees('电费（电表编号DB48601）')
})

test('a top-up pays the chosen amount once, and nothing for 0', async () => {
  const phone = await openEnterpriseEntry('企业充值')
  const orders = sentTo(phone, '/pay/getPayOrderInfo')
  await phone.isAt('/pages/enterprise/enterprise-charge/index')
  await phone.type('请输入金额', '0')
  await phone.tap('充值')
  await phone.tap('确定')
  await phone.top.getByRole('button', { name: '1000' }).click()
  await phone.sees(/\|\s千/)
  await phone.tap('充值')
  await phone.top.getByRole('button', { name: '确定' }).dblclick()
  await phone.tap('确认支付')
  await phone.top.getByText('充值', { exact: true }).waitFor()
  // One entry covers two rules: the amount of 0 sent no order, and the double click sent no second
  // one. The 1000 chosen is sent in hundredths, as 100,000.
  expect(orders).toMatchObject([{ totalFee: 100_000, orderType: 5, enterpriseName: '云谷智能科技' }])
})

test('one bill is invoiced once, its header is remembered, and the history follows the office', async () => {
  const phone = await openEnterpriseEntry('电子发票')
  const sent = sentTo(phone, '/invoiceRecord/save')
  await phone.isAt('/pages/enterprise/enterprise-invoice/index')
  await phone.tap('选择费项')
  await phone.top.locator('.van-picker').getByText('租金').waitFor()
  await phone.tap('确认')
  await expect.poll(() => ticks(phone).count()).toBe(2)
  await phone.tap('下一步')
  await phone.sees('请选择至少一笔账单')
  await ticks(phone).first().click()
  // Ticking the second bill must replace the first, so the count stays at 1 instead of rising to
  // 2.
  await ticks(phone).last().click()
  await phone.sees('共1条账单')
  await phone.tap('下一步')

  await phone.tap('专用发票')
  await phone.type('请输入公司名称', '云谷智能')
  await phone.type('请输入公司税号', '91440400')
  await phone.type('请输入手机号', '17212345678')
  await phone.type('请输入邮箱', 'finance@yungu.cn')
  await phone.tap('申请开具')
  await phone.sees('收取电话有误')
  await phone.type('请输入手机号', '17612345678')
  // The double click may send one request only. Back on the list, the total is 0.00 and one of the
  // two bills is left.
  await phone.top.getByRole('button', { name: '申请开具' }).dblclick()
  await phone.isAt('/pages/enterprise/enterprise-invoice/index')
  expect(sent).toMatchObject([{ productName: '租金', totalMoney: '33048.00', invoiceNature: '1' }])
  await phone.sees('合计:0.00元')
  await expect.poll(() => ticks(phone).count()).toBe(1)

  await phone.pullDown()
  await phone.sees('选择费项')
  await phone.tap('水费')
  await phone.tap('下一步')
  // The number was typed for the rent invoice and must be filled in here, for another kind of fee.
  expect(await phone.top.getByPlaceholder('请输入公司税号').inputValue()).toBe('91440400')
  await phone.back()

  // The invoice is issued before the history opens, so that its entry can read 已开票.
  await office('step', { group: '企业发票', step: '开具' })
  await phone.tap('开票历史')
  await phone.tap('普通发票')
  await phone.tap('电子专票')
  await phone.tap('确认')
  await phone.tap('云谷智能')
  await phone.sees('17612345678')
  await phone.sees('已开票')
})
