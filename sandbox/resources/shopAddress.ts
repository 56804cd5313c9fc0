/*
 * Stores delivery addresses per user and keeps at most one default among those it changes.
 * Editing, deleting and choosing the default first pass through the same ownership check, and both
 * ways of setting a default end in makeDefault.
 */
import * as api from '@/api/shopAddress'
import { canReceiveSms } from '@/common/checks'
import { collection, orNull, people, refuse, requireOwn, resource, type Call } from '../kit'

type Address = api.ShopAddress & { userId: string }

const { lin, chen } = people

const addresses = collection<Address>('shopAddress', () =>
  [
    { of: lin, address: '广东省/珠海市/香洲区', detail: '云谷园区 3 号楼 12 层 1206', isDefault: 1 },
    { of: lin, address: '广东省/珠海市/金湾区', detail: '湖心路 88 号云栖公寓 2 栋 803', isDefault: 0 },
    { of: lin, name: '林建国', mobile: '13902261158', address: '广东省/东莞市/东城街道', detail: null, isDefault: 0 },
    { of: chen, address: '广东省/珠海市/香洲区', detail: '云谷园区 3 号楼 11 层前台', isDefault: 1 },
  ].map(({ of, name = of.name, mobile = of.phone, ...rest }) => ({ ...rest, name, mobile, userId: of.id })),
)

const own = ({ me, id }: Call) => requireOwn(me, addresses.get(id), '无权操作该地址')

function makeDefault(address: Address) {
  // The comparison is by identity, so the argument must be the stored row and not a copy; a copy
  // would leave the user without a default.
  for (const other of addresses.where({ userId: address.userId })) other.isDefault = Number(other === address)
}

resource(api, {
  findAppList: ({ me }) => orNull(addresses.where({ userId: me.id })),
  findById: own,
  save: call => {
    const { name, mobile, address, detail, isDefault } = call.input
    if (!name || !address || !detail) refuse('请填写完整的收货地址')
    if (!canReceiveSms(mobile)) refuse('收货人手机号码不正确')
    // The flag is reset on each save and set again only for isDefault 1, so saving the current
    // default without it leaves no default.
    const fields = { name, mobile, address, detail, isDefault: 0, userId: call.me.id }
    const saved = call.id ? Object.assign(own(call), fields) : addresses.add(fields)
    if (isDefault === 1) makeDefault(saved)
  },
  setDefaultAddress: call => makeDefault(own(call)),
  deleteById: call => addresses.remove(own(call).id),
})
