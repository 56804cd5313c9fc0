/*
 * Lets members borrow items, some against a deposit, and takes each borrowing through approval,
 * handing out and return. Stock is one number per item: `save` takes the pieces out at once, and
 * `release` puts them back when the borrowing is cancelled, refused or returned. Payment runs
 * beside this, and a borrowing with a deposit cannot be approved until the payment is settled.
 */
import * as itemApi from '@/api/borrowItem'
import * as api from '@/api/borrowItemRecord'
import { fenText, toFen } from '@/common/money'
import {
  at,
  collection,
  mainAreas,
  mentions,
  now,
  orNull,
  page,
  payable,
  people,
  recordsEntry,
  refuse,
  requireOwn,
  resource,
  serialNumber,
  steps,
} from '../kit'

type Item = itemApi.BorrowItem & { quantity: number }
/**
 * `status` goes from 0 applied to 2 approved, 3 handed out and 4 finished; 1 is refused and -1
 * cancelled. `payStatus` is '1' while a deposit is owed, '2' once paid and '3' when there is none.
 */
type Borrowing = api.BorrowItemRecord & { userId: string; areaId: string }

const items = collection<Item>('borrowItem', () => [
  { name: '长柄雨伞', quantity: 24, deposit: 19.99, type: 1 },
  { name: '平板手推车', quantity: 4, deposit: 100, type: 1 },
  { name: '便携投影仪', quantity: 2, deposit: 300, type: 1 },
  { name: '折叠椅', quantity: 40, deposit: 12.5, type: 1 },
  { name: '五金工具箱', quantity: 3, deposit: null, type: 1 },
  { name: '一次性雨衣', quantity: 150, deposit: null, type: 0 },
])

function termsOf({ id, name, type, deposit }: Item, quantity: number, time: string, count: number) {
  // Multiplied in whole fen to avoid rounding errors: two umbrellas at 19.99 make 2 × 1999 = 3998.
  const fen = toFen(deposit) * quantity
  const code = serialNumber('JY', time, count)
  return {
    code,
    itemId: id,
    itemName: name,
    itemType: type,
    quantity,
    deposit: fenText(fen),
    payStatus: fen ? '1' : '3',
  }
}

/**
 * The first number is a position in `items`, so reordering that list changes what the samples
 * borrow.
 */
const samples: [item: number, quantity: number, status: number, isPaid: boolean, note: string | null][] = [
  [3, 6, 0, false, '周五部门分享会加座，会后当天归还，麻烦帮忙留靠门口的一摞'],
  [2, 1, 2, true, '客户方案演示'],
  [1, 1, 3, true, '搬运展会物料'],
  [5, 2, 4, false, null],
  [4, 1, 1, false, '安装白板'],
  [0, 2, 4, true, null],
  [0, 1, -1, false, '雨停了'],
]

const borrowings = collection<Borrowing>('borrowing', () =>
  mainAreas.flatMap((areaId, round) =>
    samples.map(([place, quantity, status, isPaid, note], index) => {
      const item = items.rows[place]
      const days = index < 2 ? 0 : -index * 3
      return {
        ...termsOf(item, quantity, at(days, '08:30'), round * samples.length + index + 1),
        ...(isPaid && { payStatus: '2' }),
        userId: people.lin.id,
        areaId,
        status,
        contractName: people.lin.name,
        phone: people.lin.phone,
        preTime: at(days || 1, '17:30'),
        returnTime: status === 4 && item.type ? at(days + 1, '09:20') : null,
        note,
      }
    }),
  ),
)

/**
 * Ends a borrowing and puts its pieces back into the stock. They were taken out of it when the user applied for them.
 */
function release(borrowing: Borrowing, status: number) {
  items.get(borrowing.itemId).quantity += borrowing.quantity
  borrowing.status = status
}

resource(itemApi, { optionList: () => orNull(items.rows) })

resource(api, {
  save: ({ me, area, member, input }) => {
    const { realName } = member()
    const item = items.get(input.itemId)
    const quantity = Number(input.quantity)
    // `Number('')` is 0, so a blank quantity is refused here as well, and so is 1.5.
    if (!Number.isInteger(quantity) || quantity < 1 || !input.preTime) refuse('请填写借用数量和领取时间')
    if (quantity > item.quantity) refuse(`${item.name}仅剩 ${item.quantity} 件可借`)
    // Taken at application and not at approval, so that two open applications cannot claim the
    // same pieces.
    item.quantity -= quantity
    return borrowings.add({
      ...termsOf(item, quantity, now(), borrowings.rows.length + 1),
      userId: me.id,
      areaId: area.id,
      status: 0,
      contractName: input.contractName || realName,
      phone: me.phone,
      preTime: input.preTime,
      returnTime: null,
      note: input.note || null,
    }).id
  },
  findPageList: ({ me, area, input }) =>
    page(
      borrowings
        .where({ userId: me.id, areaId: area.id })
        .filter(row => mentions(input.keyword, row.itemName, row.phone)),
      input,
    ),
  cancel: ({ me, id }) => {
    const borrowing = requireOwn(me, borrowings.get(id), '只能取消自己的借用')
    // From status 3 on the pieces are with the user, and 收回 is the step that puts them back.
    if (borrowing.status !== 0 && borrowing.status !== 2) refuse('该借用当前不能取消')
    release(borrowing, -1)
  },
})

payable(4, ({ recordIdSystem }, payer) => {
  const borrowing = borrowings.find(recordIdSystem)
  if (!borrowing) return undefined
  if (borrowing.userId !== payer.id || borrowing.status !== 0 || borrowing.payStatus !== '1') {
    refuse('押金已支付或借用已关闭')
  }
  // `deposit` is already the total for the quantity, so it is not multiplied again. The borrowing
  // counts as paid only when `settle` is called.
  return { fee: toFen(borrowing.deposit), settle: () => void (borrowing.payStatus = '2') }
})

// Handing out takes type 0 straight from 2 to 4 without `release`, so those pieces do not return
// to the stock. Type 1 waits at 3 until it is brought back.
steps('物品借用', borrowings, row => `${row.contractName}：${row.itemName} × ${row.quantity}`, {
  通过: { when: row => row.status === 0 && row.payStatus !== '1', run: row => void (row.status = 2) },
  拒绝: { when: row => row.status === 0, run: row => release(row, 1) },
  发放: { when: row => row.status === 2, run: row => void (row.status = row.itemType === 1 ? 3 : 4) },
  收回: {
    when: row => row.status === 3,
    run: row => {
      release(row, 4)
      row.returnTime = now()
    },
  },
})

recordsEntry('物品借用记录', 'goods-borrow', '/pages/enterprise/goods-borrow/records', { for: 'member' })
