import { addDays, endOfMonth, format, parseISO, startOfMonth, subMonths } from 'date-fns'
import * as api from '@/api/apartmentBill'
import { fenText, toFen, toFenRounded } from '@/common/money'
import { collection, day, idOf, now, numberOf, orNull, page, payable, refuse, resource, steps } from '../kit'
import { leases, leasesOf, type Lease } from './apartmentBind'

export type Bill = api.ApartmentBill & {
  contractId: string
  invoiceNum: string | null
  /** The user who has begun to pay the bill, and the time until which nobody else can pay it. */
  hold?: { userId: string; until: number }
}

const holdTime = 5 * 60_000

/**
 * A lease's bill from `age` months ago. The newest one is unpaid; so is the one before it, if the lease has run for
 * over a year. Bills older than five months are invoiced.
 */
function billOf(lease: Lease, age: number): Bill {
  const start = subMonths(startOfMonth(parseISO(day())), age)
  const dayOf = (days: number) => format(addDays(start, days), 'yyyy-MM-dd')
  const isLate = age === 1 && lease.months > 12
  const isPaid = age > 0 && !isLate
  const month = format(start, 'yyyy年MM月')
  const use = numberOf(`${lease.roomName}/${month}`)
  const fees = {
    租金: lease.rent * 100,
    物业费: lease.area * 280,
    电费: 6000 + (use % 9000),
    水费: 1500 + (use % 2100),
    网络费: 0,
    押金: age === lease.months - 1 ? lease.rent * 100 : 0,
    滞纳金: isLate ? 1250 : 0,
  }
  const total = Object.values(fees).reduce((sum, fen) => sum + fen)
  return {
    // Without this id, the bill would get one from its place in the list, which changes every month. Changes saved for
    // this bill would then go to another one.
    id: idOf(`apartment-bill/${lease.roomName}/${month}`),
    contractId: lease.id,
    contractNo: lease.contractNo,
    roomName: lease.roomName,
    area: lease.area,
    month,
    realMoney: fenText(total),
    depositAmount: fenText(fees.押金),
    lateFee: isLate ? fenText(fees.滞纳金) : null,
    // Leave out the deposit, and the water, for which the waterworks send invoices of their own.
    invoiceAmount: fenText(total - fees.押金 - fees.水费),
    details: Object.entries(fees).map(([feeName, fen]) => ({ feeName, money: fenText(fen) })),
    latestDate: format(endOfMonth(start), 'yyyy-MM-dd'),
    payStatus: isPaid ? '2' : '1',
    payTime: isPaid ? `${dayOf(2 + (use % 9))} 20:${10 + (use % 50)}:00` : null,
    invoiceStatus: Number(age > 5),
    invoiceNum: age > 5 ? `FP${lease.roomName}${Math.floor(age / 3)}` : null,
    approvalStatus: '1',
  }
}

export const bills = collection<Bill>('apartmentBill', () =>
  leases.rows.flatMap(lease => Array.from({ length: lease.months }, (_, age) => billOf(lease, age))),
)

/** The bills of a user's leases, the latest month first. */
function billsOf(userId: string) {
  const own = leasesOf(userId).map(({ contractId }) => contractId)
  return bills.rows
    .filter(({ contractId }) => own.includes(contractId))
    .toSorted((a, b) => (b.month ?? '').localeCompare(a.month ?? ''))
}

export const ownBill = (userId: string, id: string) =>
  billsOf(userId).find(bill => bill.id === id) ?? refuse('账单不存在')

export const invoiceTotal = (covered: Bill[]) =>
  fenText(covered.reduce((sum, { invoiceAmount }) => sum + toFen(invoiceAmount), 0))

resource(api, {
  findPageList: ({ me, input }) => {
    const isAsked = (bill: Bill) =>
      input.contractIds?.includes(bill.contractId) &&
      bill.approvalStatus === input.approvalStatus &&
      bill.payStatus === String(input.payStatus) &&
      bill.invoiceStatus === (input.invoiceStatus ?? bill.invoiceStatus)
    return page(billsOf(me.id).filter(isAsked), input)
  },
  findById: ({ me, text }) => ownBill(me.id, text('itemId')),
  findListByInvoice: ({ me, text }) =>
    orNull(billsOf(me.id).filter(({ invoiceNum }) => invoiceNum === text('invoiceNum'))),
  saveRedis: ({ me, id }) => {
    const bill = ownBill(me.id, id)
    if (bill.payStatus !== '1') refuse('该账单已缴费')
    if (bill.hold && bill.hold.userId !== me.id && bill.hold.until > Date.now()) refuse('该账单正在支付中，请稍后再试')
    bill.hold = { userId: me.id, until: Date.now() + holdTime }
  },
})

payable(2, ({ recordIdSystem = '' }, payer) => {
  if (!bills.find(recordIdSystem)) return undefined
  const bill = ownBill(payer.id, recordIdSystem)
  if (bill.payStatus !== '1') refuse('该账单已缴费')
  return {
    fee: toFenRounded(bill.realMoney),
    settle: () => void Object.assign(bill, { payStatus: '2', payTime: now() }),
  }
})

steps(
  '公寓账单',
  bills,
  ({ roomName, month, realMoney }) => `${roomName} ${month}：${realMoney} 元`,
  {
    退款后重开: {
      when: bill => bill.payStatus === '2' && !bill.invoiceNum,
      run: bill => void Object.assign(bill, { payStatus: '1', payTime: null }),
    },
  },
  { isTool: true },
)
