import { flushPromises } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import { modal } from '@/common/modal'
import { goBack } from '@/platform'
import { paymentFailure } from '@/platform/payment'
import { usePaymentStore } from '@/store'
import { inPage } from '../../../test/inPage'
import { openPage, relaunch } from '../../../test/madeUpPages'
import { usePagedList } from '../paged-list/usePagedList'
import { standingBy } from './standing'
import { useOrderDoubts } from './useOrderDoubts'
import { usePayment, type PayOrder } from './usePayment'

/** The test plays sequences of up to this many events: the tap that pays, and five more. */
const longest = 6
const day = 24 * 3_600_000

interface Order {
  id: string
  state: '待付款' | '待发货' | '已取消'
}

/**
 * What has really happened to the test's only order, what the app knows about that, and what the app has asked the
 * user.
 */
const newWorld = () => ({
  /** The state of the order in the park's record. */
  state: '待付款' as Order['state'],
  /** The times at which the provider has taken money. */
  charges: [] as number[],
  /** Ends the payment at the provider; undefined while no provider is open. */
  provider: undefined as { pay: () => void; fail: (failure: Error) => void } | undefined,
  /** Answers that the provider still gives after the app has called the result unknown. */
  late: [] as { isPaid: boolean; answer: () => void }[],
  /** The app was ended before the provider answered, so the app can learn the result only from the order's record. */
  isResultLost: false,
  /**
   * Who has told the app that the order is paid, if anybody. `record` replaces `provider` once the app has read in the
   * record that the order is paid.
   */
  told: undefined as 'provider' | 'record' | undefined,
  /** The question that is open on the screen. */
  question: '',
  /** The texts of the questions that the user has answered with "pay again" since the provider last opened. */
  agreed: '',
  /**
   * The provider was opened although it had already taken money, and the user had not answered "pay again" to a
   * question that names that payment.
   */
  isPaidUnasked: false,
})
let world = newWorld()
/** The app's notices, messages and questions since the last event. */
let said: string[] = []

vi.mock('@/platform', async original => ({ ...(await original<object>()), toast: (text: string) => said.push(text) }))
// Do not draw the loader: that would take most of the test's time.
vi.mock('../page-host/PageLoader.vue', () => ({ default: () => null }))
vi.mock('@/api/pay', () => ({
  getPayOrderInfo: async () => {
    if (world.state !== '待付款') throw { code: 300, msg: '订单状态已变化' }
    return { data: { orderInfo: '' } }
  },
}))
vi.mock('@/platform/payment', async original => ({
  ...(await original<object>()),
  payOrder() {
    const isNamed = (world.told ? /已支付 ￥19.90/ : /支付过? ￥19.90/).test(world.agreed)
    Object.assign(world, { isPaidUnasked: world.charges.length > 0 && !isNamed, agreed: '' })
    return new Promise<void>((pay, fail) => (world.provider = { pay, fail }))
  },
}))

function read(): Order {
  if (world.state === '待发货') world.told = 'record'
  return { id: 'A', state: world.state }
}
const standingOf = (order: Order) =>
  standingBy(order, { paid: ({ state }) => state === '待发货', closed: ({ state }) => state === '已取消' })

let app: Awaited<ReturnType<typeof inPage>>
const screen = () => app.view.text()
let tapPay: (() => unknown) | undefined

/** A page that lists the order. `tapPay` acts as its button 去支付, and is undefined while the user cannot pay. */
function orderPage() {
  const list = usePagedList(async () => ({ code: 200, msg: '', data: [read()] }), { empties: 'reply' })
  const { isConfirming, labelOf, lostMoney } = useOrderDoubts('mall', standingOf, list)
  const payment = usePayment<PayOrder, Order>('mall', {
    order: ({ id }) => ({ recordIdSystem: id, body: '', amount: '19.90' }),
    shownFen: () => 1990,
    standing: async () => standingOf(read()),
    paysFor: null,
    paid: list.reload,
    closed: list.reload,
    afterFailure: 'notice',
  })
  function show(order: Order) {
    const isDue = order.state === '待付款'
    tapPay = isDue && !payment.isBusy ? () => payment.pay(order) : undefined
    const buttons = isDue && [`[${labelOf(order, '去支付')}]`, !isConfirming(order) && '[取消订单]']
    return [labelOf(order, order.state), buttons, lostMoney(order)]
  }
  return () => h('p', list.rows.map(show))
}

/**
 * Starts the app anew, as after the phone has ended it: no timer of the former run goes on, and the stores are read
 * from the storage again.
 */
async function startApp() {
  const now = Date.now()
  vi.clearAllTimers()
  vi.setSystemTime(now)
  await relaunch('/home')
  await flushPromises()
  setActivePinia(createPinia())
  tapPay = undefined
  await openPage('/page')
}

async function pass(seconds: number) {
  for (let second = 0; second < seconds; second += 3) {
    await flushPromises()
    vi.advanceTimersByTime(3000)
  }
  await flushPromises()
}

function leaveProvider(isCharged: boolean) {
  const provider = world.provider!
  world.provider = undefined
  if (isCharged) world.charges.push(Date.now())
  return provider
}
function confirm(pay: () => void) {
  world.told ??= 'provider'
  pay()
}
const cancelled = paymentFailure('cancelled', 'wxpay')
const endUnknown = (isPaid: boolean) => () => {
  const late = new Promise<void>((pay, fail) =>
    world.late.push({ isPaid, answer: () => (isPaid ? confirm(pay) : fail(cancelled)) }),
  )
  leaveProvider(isPaid).fail(paymentFailure('unknown', 'wxpay', late))
}
const answer = (paysAgain: boolean) => () => {
  if (paysAgain) world.agreed += world.question
  modal.answer(modal.state.look.confirmText.startsWith('继续') === paysAgain ? 'confirm' : 'cancel')
}

const isDue = () => world.state === '待付款'
const isAsked = () => !!world.question
const isAtProvider = () => !!world.provider
const isInApp = () => !isAsked() && !isAtProvider()

/** For each event: whether it can happen now, and what it does. */
const events: Record<string, [can: () => unknown, run: () => unknown]> = {
  pay: [() => isInApp() && tapPay && world.charges.length < 2, () => void tapPay!()],
  'pay again': [isAsked, answer(true)],
  'rather not': [isAsked, answer(false)],
  paid: [isAtProvider, () => confirm(leaveProvider(true).pay)],
  cancelled: [isAtProvider, () => leaveProvider(false).fail(cancelled)],
  'unknown, but charged': [isAtProvider, endUnknown(true)],
  'unknown, not charged': [isAtProvider, endUnknown(false)],
  'late answer': [() => world.late.length, () => world.late.shift()!.answer()],
  'record hears': [() => isDue() && world.charges.length, () => void (world.state = '待发货')],
  'record closes': [isDue, () => void (world.state = '已取消')],
  'list opened anew': [isInApp, () => goBack().then(() => openPage('/page'))],
  '20 s': [() => isInApp() && vi.getTimerCount(), () => pass(20)],
  'a day': [
    () => isInApp() && world.charges.some(at => Date.now() - at < day),
    () => {
      vi.setSystemTime(Date.now() + day)
      document.dispatchEvent(new Event('visibilitychange'))
    },
  ],
  'app ends': [
    () => true,
    () => {
      world.isResultLost ||= isAtProvider() || world.late.length > 0
      if (isAtProvider()) leaveProvider(true)
      world.late = []
      return startApp()
    },
  ],
}

/** The rules for payments. Each function returns something truthy if its rule is broken. */
const rules: Record<string, () => unknown> = {
  'What has been called paid never looks unpaid again.': () =>
    world.told === 'record' ? !screen().includes('待发货') : world.told && /待付款|去支付|取消订单/.test(screen()),
  'What nobody has paid is not called paid.': () =>
    !world.charges.length && /支付确认中|待发货|已支付|支付成功/.test([screen(), ...said].join()),
  'Nobody pays again without a question that names the first payment.': () => {
    const isInDoubt = world.charges.length && world.state !== '待发货'
    // Without an attempt in the store, the app would not ask before the next payment.
    return world.isPaidUnasked || (isInDoubt && !usePaymentStore().attempts.length)
  },
  'Nobody is asked about what is settled.': () => {
    const mayBePaid = isAtProvider() || world.charges.length || world.late.length || world.isResultLost
    const isSettled = world.told === 'record' || !mayBePaid
    return isSettled && (usePaymentStore().attempts.length || /尚未确认|等待园区确认|支付过/.test(said.join()))
  },
  'Where waiting is of no use, the app says whom to ask.': () => {
    // After several payments, the app's texts name the last one. So the age of the last one counts.
    const isLate = world.told === 'provider' && Date.now() - world.charges.at(-1)! > day
    const isLost = world.charges.length && (isLate || screen().includes('已取消'))
    return isLost && (!screen().includes('联系园区') || said.join().includes('重新下单'))
  },
}

async function play(sequence: string[]) {
  localStorage.clear()
  world = newWorld()
  vi.setSystemTime(new Date(2026, 0, 5, 14, 5))
  await startApp()
  for (const event of sequence) {
    said = []
    await events[event]![1]()
    await pass(6)
    const { state } = modal
    for (; state.isOpen && !state.look.showCancel; await pass(6)) {
      said.push(state.look.content)
      modal.answer('confirm')
    }
    const question = state.isOpen ? state.look.content : ''
    if (question !== world.question) said.push(question)
    world.question = question
  }
}

/**
 * The whole situation as a text. After two sequences that lead to the same text, the same events have the same effects,
 * so the test lengthens only the first. Exact times are left out: what counts is only whether a time is more than a day
 * ago.
 */
const situation = () =>
  JSON.stringify([world, { ...localStorage }, screen(), !!tapPay, vi.getTimerCount()])
    .replace(/\d{13}/g, time => String(Date.now() - Number(time) > day))
    .replace(/(\d{4}-\d\d-\d\d )?\d\d:\d\d/g, '')

test('a payment breaks none of the rules, in whatever sequence the events happen', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] })
  app = await inPage(orderPage)
  const known = new Set<string>()
  const sequences = [['pay']]
  // Longer sequences are appended to the list that the loop runs through. So the first one to break a rule is the
  // shortest.
  for (const sequence of sequences) {
    await play(sequence)
    const broken = Object.keys(rules).find(rule => rules[rule]!())
    if (broken) expect.fail([`${sequence.join(' > ')} breaks: ${broken}`, `Screen: ${screen()}`, ...said].join('\n'))
    const here = situation()
    // Do not lengthen this sequence if an earlier one has led to the same situation.
    if (sequence.length === longest || known.has(here)) continue
    known.add(here)
    for (const [event, [can]] of Object.entries(events)) if (can()) sequences.push([...sequence, event])
  }
})
