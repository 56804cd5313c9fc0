/*
 * Keeps sample leases, the users' bindings to them and their termination requests, and answers the
 * calls that read or change these. A lease and a binding are separate rows: `bind` finds a lease
 * by its details and adds a binding, and `leasesOf` joins the two again for the lists and for the
 * check in `save`. Unbinding removes the binding and leaves the lease alone. Statuses change
 * through the entries given to `steps`, and handling a termination request there does not touch
 * the lease.
 */
import * as api from '@/api/apartmentBind'
import * as queueApi from '@/api/apartmentQueue'
import * as terminationApi from '@/api/leaseTerminationApi'
import {
  at,
  collection,
  day,
  idCards,
  idOf,
  now,
  orNull,
  page,
  people,
  refuse,
  requireOwn,
  resource,
  statusStep,
  steps,
  type StaffName,
} from '../kit'

export interface Lease {
  id: string
  contractNo: string
  roomName: string
  name: string
  phone: string
  idCard: string
  beginDate: string
  endDate: string
  /** 1 while the lease is in force, 2 after its end. */
  status: number
  /** The rent in yuan a month. */
  rent: number
  area: number
  /** The number of monthly bills so far. */
  months: number
}

/**
 * The order matters: the sample bindings take the first three rows. `months` sets the start and
 * end of the lease as well as the time of binding.
 */
const register: [tenant: StaffName, roomName: string, rent: number, area: number, months: number][] = [
  ['lin', '1206', 1850, 45.5, 14],
  ['chen', '803', 1420, 30.25, 5],
  ['chen', '805', 1560, 36, 3],
  ['lin', '1208', 1380, 30.25, 2],
  ['jiang', '201', 1680, 42, 3],
]

/**
 * The contract number joins the start year and the room padded to four digits, so room 803 ends in
 * 0803.
 */
export const leases = collection<Lease>('apartmentLease', () =>
  register.map(([tenant, roomName, rent, area, months]) => {
    // With 14 months, the lease began at day(-420) and ends at day(729 - 420) = day(309). A change
    // of `months` moves both dates and keeps the term the same.
    const beginDate = day(-30 * months)
    return {
      id: idOf(`lease/${roomName}`),
      contractNo: `GY${beginDate.slice(0, 4)}${roomName.padStart(4, '0')}`,
      roomName,
      name: people[tenant].name,
      phone: people[tenant].phone,
      idCard: idCards[tenant],
      beginDate,
      endDate: day(729 - 30 * months),
      status: 1,
      rent,
      area,
      months,
    }
  }),
)

/**
 * The leases that tenants have bound to their accounts. Those of the rooms 1208 and 201 are left out, so that binding
 * can be tried.
 */
const bindings = collection<{ id: string; userId: string; contractId: string; bindTime: string }>(
  'apartmentBinding',
  () =>
    register.slice(0, 3).map(([tenant, roomName, , , months]) => ({
      userId: people[tenant].id,
      contractId: idOf(`lease/${roomName}`),
      bindTime: at(1 - 30 * months, '19:42'),
    })),
)

/** The leases that the user has bound, including those that have ended: their rent may still be due. */
export const leasesOf = (userId: string) =>
  bindings.where({ userId }).map(binding => ({ ...leases.get(binding.contractId), ...binding }))

resource(api, {
  // The reply is cut down to three fields, which leaves the tenant's phone and ID card number out
  // of it.
  checkApartmentBind: ({ me }) =>
    orNull(leasesOf(me.id).map(({ contractId, roomName, status }) => ({ contractId, roomName, status }))),
  // All four details must equal those of a lease in force. The input calls the room `roomNames`,
  // while the lease calls it `roomName`.
  bind: ({ me, input }) => {
    const isMeant = ({ name, phone, idCard, roomName }: Lease) =>
      name === input.name && phone === input.phone && idCard === input.idCard && roomName === input.roomNames
    const lease = leases.where({ status: 1 }).find(isMeant) ?? refuse('未查询到租约，请核对填写的信息')
    // This looks at the user's own bindings only, so a lease bound to one account can still be
    // bound to another.
    if (bindings.where({ userId: me.id, contractId: lease.id }).length) refuse('该租约已绑定，请勿重复绑定')
    bindings.add({ userId: me.id, contractId: lease.id, bindTime: now() })
  },
  // The status comes from the lease, since a binding has none. The filter runs before `page`, so
  // that paging covers matching leases only.
  findPageWithContract: ({ me, input }) =>
    page(
      leasesOf(me.id).filter(({ status }) => status === input.status),
      input,
    ),
  // The id is that of the binding, not of the lease: `leasesOf` spreads the binding last, so its
  // id replaces the lease's id in the lists.
  deleteById: ({ me, id }) => {
    requireOwn(me, bindings.get(id), '只能解除自己的绑定')
    bindings.remove(id)
  },
})

resource(queueApi, { findQueueInfo: () => '公寓现有 12 人排队轮候，新申请预计等待 3 周。' })

// The label shows the four values that `bind` compares, so they can be copied from here when
// binding is tried.
steps('公寓租约', leases, ({ name, phone, idCard, roomName }) => `${name} ${phone} ${idCard} 房屋号码 ${roomName}`, {
  终止: statusStep('status', 1, 2),
})

type Termination = terminationApi.LeaseTerminationRequest & { userId: string }

/**
 * `reply` is null by default. A sample with an answer must set `reply` after this spread, or the
 * null would win.
 */
const ofLin = { userId: people.lin.id, roomName: '1206', reply: null }
const early = { type: '1', typeName: '中途解约' }

/**
 * One request for each status from 0 to 2. The first asks to leave at day(309), the end date
 * computed above for room 1206.
 */
const terminations = collection<Termination>('leaseTermination', () => [
  {
    ...ofLin,
    type: '0',
    typeName: '到期解约',
    rescindTime: day(309),
    note: '合同到期后不再续租。',
    status: 0,
    createTime: at(-2, '20:15'),
  },
  {
    ...ofLin,
    ...early,
    rescindTime: day(-40),
    note: '可能外派半年，想提前退租。',
    status: 1,
    reply: '已电话沟通：外派取消，租约继续履行，押金不受影响。',
    createTime: at(-75, '12:30'),
  },
  { ...ofLin, ...early, rescindTime: day(-150), note: null, status: 2, createTime: at(-180, '09:05') },
])

resource(terminationApi, {
  findPageList: ({ me, input }) => page(terminations.where({ userId: me.id }), input),
  findById: ({ me, id }) => requireOwn(me, terminations.get(id), '只能查看自己的申请'),
  save: ({ me, input: { roomName, type, typeName, rescindTime, note } }) => {
    // `leasesOf` also returns ended leases, so the status has to be tested here.
    const isMeant = (lease: Lease) => lease.status === 1 && lease.roomName === roomName
    if (!leasesOf(me.id).some(isMeant)) refuse('该房屋没有生效中的租约')
    // Today is accepted, since only an earlier date compares as less.
    if (!rescindTime || rescindTime < day()) refuse('计划解约日期不能早于今天')
    // Only a waiting request of the same type blocks a new one. With the samples, a second request
    // of type 0 for room 1206 is refused, but one of type 1 goes through.
    const isWaiting = terminations.where({ userId: me.id, roomName, type, status: 0 }).length
    if (isWaiting) refuse(`该房屋已有未处理的${typeName}申请`)
    terminations.add({
      userId: me.id,
      roomName,
      type,
      typeName,
      rescindTime,
      note: note || null,
      status: 0,
      reply: null,
      createTime: now(),
    })
  },
})

// Both steps start from status 0, so a request is either handled or cancelled, not both.
steps('公寓解约', terminations, ({ roomName, typeName, rescindTime }) => `${roomName} ${typeName} ${rescindTime}`, {
  处理: statusStep('status', 0, 1, { ask: '回复内容', keptIn: 'reply' }),
  取消: statusStep('status', 0, 2),
})
