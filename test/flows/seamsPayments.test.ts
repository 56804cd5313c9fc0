import { beforeAll, describe, expect, test } from 'vitest'
import { office, Phone, running, useApp } from './app'
import { refuseOnce } from './steps'
import { tills, type Till } from './tills'
import { newVisitor, planVisits, type Stop } from './visiting'

useApp()

const charges = async () => (await office('charges')) as { fee: number }[]
let start: Stop

/**
 * Resets the backend, and sets whether it hears of payments promptly or late. One reset is enough for a group of tests,
 * since each of them pays for something else.
 */
async function startAnew(paymentNotice: 'prompt' | 'late') {
  await office('fresh')
  await office('switch', { name: 'paymentNotice', value: paymentNotice })
  const { browser, url } = running()
  ;[start] = await planVisits(browser, url, 'tabBars/service')
  start.storage['kestrine:vuex_history_plate'] = '"粤B12345"'
}

async function newTill(till: Till) {
  const { browser, url } = running()
  const visitor = await newVisitor(browser, url)
  const phone = new Phone(visitor.page)
  const sent = (await till.send?.()) ?? {}
  const operation = `${till.orderType ? '' : '/pay-server'}/pay/getPayOrderInfo`

  return {
    phone,
    sent,
    /** Starts the app anew and opens a page: the one where the user pays, unless another one is given. */
    async visit(path = till.path, send = sent) {
      expect(await visitor.visit({ ...start, path, address: path, entry: undefined, send })).toEqual([])
    },
    /**
     * Taps the buttons `taps`, which lead to the payment provider's dialog, and chooses `outcome` there. With the
     * outcome "refused", the backend refuses to create a payment order, so the provider's dialog does not open.
     */
    async pay(outcome: string, taps = till.taps) {
      if (outcome === 'refused') await refuseOnce(operation)
      const asked = phone.page.waitForRequest(`**${operation}*`)
      await phone.tapAll(...taps)
      expect((await asked).postDataJSON().orderType).toBe(till.orderType)
      if (outcome !== 'refused')
        await phone.page
          .getByRole('dialog', { name: /^(微信支付|支付宝)$/ })
          .getByText(outcome)
          .click()
    },
    /**
     * Copies the attempts to pay from the browser's storage to that of the next start, so that the app still knows
     * them.
     */
    async keepAttempts() {
      const key = 'kestrine:PAYMENT_TRIES'
      start.storage[key] = await phone.page.evaluate(name => localStorage[name], key)
    },
    async leave() {
      expect(phone.problems).toEqual([])
      await phone.page.close()
    },
  }
}

describe('while the park has not heard of the payment yet', () => {
  beforeAll(() => startAnew('late'))

  test.each(tills)('$kind: failures are reported, and a paid order is neither paid again nor cancelled', async till => {
    const { phone, sent, visit, pay, keepAttempts, leave } = await newTill(till)
    const before = await charges()
    for (const failure of ['refused', '取消支付']) {
      await visit()
      await pay(failure)
      await phone.page.getByRole('dialog').filter({ hasText: '支付失败', hasNotText: '结果未知' }).waitFor()
    }

    await visit()
    if (till.rise) {
      const taps = till.kind === 'parking fee' ? till.taps.slice(0, 1) : []
      await phone.tapAll(...taps)
      await office('step', till.rise)
      await phone.tapAll(...till.taps.slice(taps.length))
      await phone.sees('金额有变化，请确认后再支付')
    }
    await pay('确认支付', till.rise && till.taps.slice(-1))
    await phone.sees(till.thanks)
    const after = await charges()
    expect(after).toHaveLength(before.length + 1)
    if (till.rise) expect(after[0]).toMatchObject({ fee: till.rise.fee })

    if (till.kind !== 'top-up') {
      // The records still say that the order is unpaid, so only the app's own attempts tell of the payment.
      await keepAttempts()
      // The coupon page shows the price in the record that it is handed. Load that record again, since the price has
      // risen.
      await visit(till.path, till.kind === 'coupon' ? await till.send!() : sent)
      const question = phone.page.getByText('订单已支付')
      for (const text of till.taps) {
        await phone.rests()
        if (await question.isVisible()) break
        const label = text === till.waits ? '支付确认中' : text
        await phone.page.getByText(label, { exact: true }).filter({ visible: true }).last().click()
      }
      await phone.sees('正在等待园区确认')
      await phone.tap('不再支付')
      expect(await charges()).toEqual(after)
    }
    if (till.records) {
      const { path, send, cancel } = till.records
      await visit(path, send?.(sent) ?? {})
      await phone.sees('支付确认中')
      const card = phone.card('支付确认中')
      const place = (await card.count()) ? card : phone.top
      expect(await place.getByRole('button', { name: cancel, exact: true }).count()).toBe(0)
    }
    await leave()
  })
})

describe('after a payment with an unknown result', () => {
  beforeAll(() => startAnew('prompt'))

  test.each(tills)('$kind: the app finds out whether the order is paid, or says that it cannot know', async till => {
    const { phone, visit, pay, leave } = await newTill(till)
    const before = await charges()
    await visit()
    await pay(till.kind === 'rent' ? '没有回音' : '结果未知')
    await phone.sees(till.staysUnknown ? '支付结果未知!' : till.thanks)
    expect(await charges()).toHaveLength(before.length + 1)
    await leave()
  })
})

test('the back key closes the payment page while the app still checks the result, and a notice then says that it is unknown', async () => {
  await startAnew('late')
  const { phone, visit, pay, leave } = await newTill(tills.find(({ kind }) => kind === 'mall order')!)
  await visit()
  await pay('未知未扣')
  await phone.sees('正在确认支付结果')
  await phone.back()
  await phone.isAt('/pages/tabBars/service')
  await phone.sees('支付结果未知!请在支付宝的账单中查看是否已扣款')
  await leave()
})
