/*
 * Makes up the monthly bills of two tenants and serves them as a list and in detail. A bill is
 * built from its lines: their amounts are added in fen, and what was received depends on how old
 * the bill is. The quantities are derived from the tenant and the month instead of being drawn at
 * random, so a bill looks the same after a restart. The invoices build on the exported `bills` and
 * `isPaid`, and the step at the end turns an open bill into a paid one.
 */
import { addMonths, differenceInMonths, endOfMonth, lightFormat, startOfMonth, subMonths } from 'date-fns'
import * as api from '@/api/enterpriseBill'
import { dayText } from '@/common/dates'
import { fenText, toFen } from '@/common/money'
import { collection, enterprises, idOf, numberOf, page, refuse, requireRole, resource, steps } from '../kit'

/**
 * `lines` stays out of the list of bills; `findById` returns it as `detail`.
 */
export interface Bill extends api.EnterpriseBill {
  enterpriseId: string
  accountPeriod: string
  contractNo: string
  lines: api.BillFeeItem[]
}

/**
 * `months` is the number of past months that have a bill. The last four characters of `contractNo`
 * end the serial number of each bill.
 */
const tenants = [
  { ...enterprises.yungu, area: 486, contractNo: 'YG-ZL-0312', roomNames: '3-1201、3-1202、3-1206、3-1208', months: 6 },
  { ...enterprises.shanlan, area: 168, contractNo: 'YG-ZL-0506', roomNames: null, months: 3 },
]
type Tenant = (typeof tenants)[number]

const pricePerKwh = '0.98'
/**
 * Multiplies in yuan and goes through fen to get the text of an amount: a price of '12.5' for an
 * area of 486 comes to 6075 yuan.
 */
const costOf = (price: string, quantity: number) => fenText(toFen(Number(price) * quantity))

/**
 * `ago` is not counted from today: it is the distance to the fixed month in `sampleBill`, and
 * grows towards the past.
 */
function sampleLines({ id, area }: Tenant, month: Date, ago: number): api.BillFeeItem[] {
  const days = { beginTime: dayText(month), endTime: dayText(endOfMonth(month)) }
  // Varies the usual quantity by less than a quarter, with a number that depends only on the key.
  // For a usual 40, the remainder of a division by 10 is added.
  const usedIn = (what: string, ago: number, usual: number) =>
    Math.round(usual + (numberOf(`${id}/${what}/${ago}`) % (usual / 4)))
  // `calcType` 1 charges by area, so the quantity goes into `area`; for other types it goes into
  // `usage`. The id holds the tenant, month and fee, and invoices refer to a line by it.
  const fee = (feeName: string, calcType: number, price: string, quantity: number) => ({
    ...days,
    id: idOf(`bill-line/${id}/${ago}/${feeName}`),
    feeName,
    calcType,
    currUnitPrice: price,
    area: calcType === 1 ? quantity : null,
    usage: calcType === 1 ? null : quantity,
    amount: costOf(price, quantity),
    billEle: null,
    noteList: null,
  })
  const meters = [1, 2].map(number => {
    // A reading drops by 45 for each month further back. The variation is smaller than that, so
    // the meter still rises from month to month.
    const reading = (ago: number) => 2400 * number - 45 * ago + usedIn(`meter/${number}`, ago, 40)
    // The previous reading is the same formula one month earlier, so the `currVal` of one bill is
    // the `lastVal` of the next.
    const [lastVal, currVal] = [reading(ago + 1), reading(ago)]
    const useVal = (currVal - lastVal) * 20
    return {
      ...days,
      deviceNo: `DB${area}0${number}`,
      lastVal,
      currVal,
      magnification: 20,
      percentage: '100%',
      useVal,
      unitPrice: pricePerKwh,
    }
  })
  // One percent of the shared consumption. With 60, the building used 6000 度 and the tenant pays
  // for its 4%, which is 240 度.
  const common = usedIn('common', ago, 60)
  // The rent must stay first: `sampleBill` takes the first line as the part already paid. The last
  // two fees replace the unit price only after the amount was worked out, so they still cost 1260
  // and 900.
  return [
    fee('租金', 1, '68', area),
    fee('管理费', 1, '12.5', area),
    { ...fee('电费', 3, pricePerKwh, meters[0].useVal + meters[1].useVal), billEle: { billEnergyList: meters } },
    {
      ...fee('公摊电费', 5, pricePerKwh, common * 4),
      noteList: [
        `本月电梯、大堂及走廊共用电 ${common * 100} 度`,
        '贵司按租赁面积分摊 4%',
        `分摊电量 ${common * 4} 度，单价 ${pricePerKwh} 元/度`,
      ],
    },
    fee('水费', 2, '4.2', usedIn('water', ago, 40)),
    { ...fee('空调费', 6, '1260', 1), currUnitPrice: '0' },
    { ...fee('车位费', 6, '900', 1), currUnitPrice: null },
  ]
}

function sampleBill(tenant: Tenant, monthsAgo: number) {
  const month = startOfMonth(subMonths(new Date(), monthsAgo))
  // Number the months by their distance from a fixed month, not from today: the amounts of a bill depend on this
  // number, and must stay the same when the backend starts in a later month. Negative numbers work, too.
  const lines = sampleLines(tenant, month, differenceInMonths(new Date(2030, 0), month))
  const fen = lines.reduce((sum, { amount }) => sum + toFen(amount), 0)
  // Last month's bill is unpaid, the one before has only its rent paid, and older ones fall
  // through to the full sum. This gives `payStatus` 0, 1 and 2. It has to be `??`, as `||` would
  // turn the 0 of last month into fully paid.
  const received = [0, toFen(lines[0].amount)][monthsAgo - 1] ?? fen
  return {
    enterpriseId: tenant.id,
    enterpriseName: tenant.name,
    contractNo: tenant.contractNo,
    roomNames: tenant.roomNames,
    id: idOf(`enterprise-bill/${tenant.id}/${lightFormat(month, 'yyyy-MM')}`),
    accountPeriod: lightFormat(month, 'yyyy-MM'),
    serialNumber: `ZD${lightFormat(month, 'yyyyMM')}${tenant.contractNo.slice(-4)}`,
    billTime: dayText(addMonths(month, 1)),
    payStatus: received === fen ? 2 : Number(received > 0),
    amountAll: fenText(fen),
    amountReceive: fenText(received),
    amountPending: fenText(fen - received),
    lines,
  }
}

/**
 * Starts at one month ago, so the current month has no bill yet. The bills of a tenant run from
 * the newest to the oldest.
 */
export const bills = collection<Bill>('enterpriseBill', () =>
  tenants.flatMap(tenant => Array.from({ length: tenant.months }, (_, index) => sampleBill(tenant, index + 1))),
)

/**
 * A partly paid bill, with `payStatus` 1, does not count as paid.
 */
export const isPaid = ({ payStatus }: Bill) => payStatus === 2

resource(api, {
  findPageList: call => {
    const { enterpriseId = '', status } = call.input
    requireRole(call, 'manager', enterpriseId)
    // `status` 1 asks for the paid bills; any other value gives the open ones, including those
    // partly paid.
    const inTab = bills.where({ enterpriseId }).filter(bill => isPaid(bill) === (status === 1))
    return page(
      inTab.map(({ lines: _lines, ...bill }) => bill),
      call.input,
    )
  },
  findById: call => {
    const { enterpriseId = '', accountPeriod } = call.input
    requireRole(call, 'manager', enterpriseId)
    const bill =
      bills.where({ enterpriseId }).find(row => row.accountPeriod === accountPeriod) ?? refuse('该账期没有账单')
    return {
      detail: bill.lines,
      workDay: 10,
      bank: '珠江银行云谷支行',
      bankName: '珠海云谷园区运营有限公司',
      bankNumber: '4405 0164 0037 0000 101',
      billPhone: '0756-8880100',
    }
  },
})

steps('企业账单', bills, bill => `${bill.enterpriseName} ${bill.accountPeriod} 待缴 ￥${bill.amountPending}`, {
  确认到账: {
    when: bill => !isPaid(bill),
    // Changes the status and both amounts together, so that they keep adding up to `amountAll`.
    // From then on the lines of the bill can be invoiced.
    run: bill => void Object.assign(bill, { payStatus: 2, amountReceive: bill.amountAll, amountPending: '0.00' }),
  },
})
