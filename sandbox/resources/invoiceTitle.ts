/*
 * Keeps each user's saved invoice receivers and checks the receiver data that invoice requests use
 * as well. `receiverOf` is the shared gate: the samples, `save` and the filing of invoices all
 * pass through it, so the same rules hold everywhere. Changes to an existing title first go
 * through `own`, which ties it to the caller. `makeDefault` sees to it that a user has at most one
 * default title, across both types.
 */
import * as api from '@/api/invoiceTitle'
import { isMail } from '@/common/checks'
import { collection, orNull, people, refuse, requireOwn, resource, type Call } from '../kit'

type Title = api.InvoiceTitle & { userId: string }

/**
 * The fields to store about the receiver of an invoice. Refuses a receiver without a title or a valid mail address, and
 * a company (`type` "1") without a tax number.
 */
export function receiverOf(given: api.InvoiceReceiver, type: string | null) {
  const { title, taxNo, email, address, mobile, bankName, bankNo } = given
  if (!title || (type === '1' && !taxNo)) refuse('请填写完整的发票抬头')
  if (!isMail(email)) refuse('接收邮箱不正确')
  // Listing the fields one by one keeps unrelated input out of storage, and empty text becomes
  // null. A tax number sent with a type other than "1" is dropped.
  return {
    title,
    email,
    taxNo: (type === '1' && taxNo) || null,
    address: address || null,
    mobile: mobile || null,
    bankName: bankName || null,
    bankNo: bankNo || null,
  }
}

/**
 * This runs while the module loads, so sample data that breaks the rules of `receiverOf` would
 * fail at import and not at the first request.
 */
export const sampleCompany = receiverOf(
  {
    title: '珠海云谷智能科技有限公司',
    taxNo: '91440400MA4W7K2X6L',
    email: 'finance@yungu.example',
    address: '珠海市云谷园区 3 号楼',
    mobile: people.lin.phone,
    bankName: '珠江银行云谷支行',
    bankNo: '4405016400370000218',
  },
  '1',
)
export const samplePerson = receiverOf({ title: people.lin.name, email: 'linke@mail.example' }, '2')

const titles = collection<Title>('invoiceTitle', () => [
  { ...sampleCompany, userId: people.lin.id, type: '1', isDefault: '1' },
  { ...samplePerson, userId: people.lin.id, type: '2', isDefault: '0' },
])

const own = ({ me, id }: Call) => requireOwn(me, titles.get(id), '无权操作该抬头')

/**
 * Setting one flag and clearing the others in a single pass leaves exactly one default. The test
 * is on identity, so `title` must be the stored row; with a copy, every title would lose the flag.
 */
function makeDefault(title: Title) {
  for (const other of titles.where({ userId: title.userId })) other.isDefault = other === title ? '1' : '0'
}

resource(api, {
  findAppList: ({ me }) => orNull(titles.where({ userId: me.id })),
  save: call => {
    const { type, isDefault } = call.input
    // Bad input is refused here, before an existing title is looked up or changed. The flag starts
    // at "0", so saving the default title without `isDefault` 1 removes its default status.
    const fields = { ...receiverOf(call.input, type), type, isDefault: '0', userId: call.me.id }
    const saved = call.id ? Object.assign(own(call), fields) : titles.add(fields)
    // The input carries the number 1, while the stored flag is the text "1" or "0".
    if (isDefault === 1) makeDefault(saved)
  },
  setDefault: call => makeDefault(own(call)),
  // Deleting the default title does not promote another one, so the user may be left without a
  // default.
  deleteById: call => titles.remove(own(call).id),
})
