/*
 * Runs the real stores against a stubbed `fetch` and checks what they hold, store and request.
 * Before each test, `answers` and `sent` are reset and new stores are created; a test then sets
 * the answers it needs, calls store methods and compares the state. `initAreaInfo` has to finish
 * before `load`, since `initUserAndMenus` rejects without a current area. After `restart`, new
 * stores show what was really stored, not just held in memory.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import type { AreaInfo, EnterpriseInfo, MenuNode } from '@/api/types'
import { useBondedStore, useMallStore, useRootStore, useUserStore } from '..'
import { settings } from '@/settings'
import { connectRequests } from '../../../test/requests'

/**
 * A promise lets a test decide what happens before the answer arrives. A `code` given here
 * replaces the 200 that the stub sends otherwise.
 */
type Answer = { data?: unknown; code?: number; msg?: string } | Promise<{ data?: unknown }>

/** What the backend answers, by the last part of the operation's path. */
let answers: Record<string, Answer>
/**
 * Requested addresses, oldest first. Their number also shows that a call was rejected before it
 * sent anything.
 */
let sent: URL[]

/**
 * The tenant is derived from the id, so a test notices if the store changes one without the other.
 */
const area = (id: string, areaCode = id) => ({ id, areaCode, tenantId: `tenant of ${id}` }) as AreaInfo
const classic = area('A')
/**
 * Has the default area code: the store chooses it when no area is set, and requests its menus as
 * version 3.0.
 */
const modern = area('M', settings.defaultAreaCode)
const enterprise = (enterpriseId: string, certifiedStatus: number | string) =>
  ({ enterpriseId, certifiedStatus }) as EnterpriseInfo
/**
 * `name` becomes both phone and menu text, which shows whose answer the store has taken.
 */
const menus = (name: string, enterpriseInfo: EnterpriseInfo[] = []) => ({
  data: { userInfo: { phone: name }, menuList: [{ text: name }], certifiedStatus: 1, isManager: 0, enterpriseInfo },
})

/** Creates the stores anew from what is in storage, as a restart of the app does. */
function restart() {
  // Stores obtained earlier stay bound to the former pinia and keep their state in memory.
  setActivePinia(createPinia())
  return connectRequests()
}

/**
 * The token depends on the user alone, so a second sign-in of the same user brings the same token.
 */
const signIn = (userId: string) => {
  answers.login = { data: { token: `token of ${userId}`, userId } }
  return useUserStore().Login({ username: userId, evidence: '' })
}
/**
 * Area and tenant are read at the moment of the call. If the area changes later, the query still
 * names the old one, by which the store recognises a late answer.
 */
const load = () => {
  const { areaid, tenantid, initUserAndMenus } = useUserStore()
  return initUserAndMenus({ areaId: areaid, tenantId: tenantid })
}

beforeEach(() => {
  sent = []
  answers = {
    logout: {},
    getAreaOption: { data: [classic, area('B'), modern] },
    managerAndAuthenticateByVersion: menus('one'),
  }
  // The last part of the path selects the answer. An operation without an entry gets a bare code
  // 200 without data.
  vi.stubGlobal('fetch', async (address: string) => {
    const url = new URL(address)
    // Recorded before the answer is awaited, so that a test can see a request that is still open.
    sent.push(url)
    return Response.json({ code: 200, ...(await answers[url.pathname.split('/').at(-1)!]) })
  })
  restart()
})

test('a restart resumes the session, and the chosen enterprise stays chosen when the menus load again', async () => {
  answers.managerAndAuthenticateByVersion = menus('one', [enterprise('first', 1), enterprise('second', 1)])
  await signIn('one')
  await useUserStore().initAreaInfo({ username: 'one' })
  await load()
  useUserStore().saveCurrentEnterpriseId('second')

  const session = restart()
  expect(session).toMatchObject({
    token: 'token of one',
    areaid: 'M',
    userInfo: { phone: 'one' },
    menuTree: [{ text: 'one' }],
    isManager: 0,
  })
  // The store replaces the current enterprise only if it is not among the certified ones. Falling
  // back to "first" here would mean that the choice was lost.
  await load()
  expect(session.currentEnterpriseInfo.enterpriseId).toBe('second')
})

test('a user who signs in again still finds their data, and the next user of the phone finds none of it', async () => {
  const own = { currentEnterpriseId: 'first', integralDate: '2026-03-05' }
  answers.managerAndAuthenticateByVersion = menus('one', [enterprise('first', 1)])
  await signIn('one')
  const session = useUserStore()
  await session.initAreaInfo({ username: 'one' })
  await load()
  session.apartmentBindList = [{ contractId: '1', roomName: '101' }]
  session.saveInvoiceInfo({ payerName: 'one' } as Parameters<typeof session.saveInvoiceInfo>[0])
  session.apartmentInvoiceInfo = { payerName: 'one' }
  useBondedStore().bondedInfo = { userType: '1' }
  useMallStore().shoppingNum = 3
  useRootStore().vuex_route3_detail = { linkUrlArr: ['smartcity3', 'around', '1'] }
  session.integralDate = own.integralDate

  // Ends the session without `Logout`, which would itself empty `integralDate` and so hide whether
  // the sign-in keeps it.
  session.token = ''
  await signIn('one')
  expect(session).toMatchObject(own)

  await session.Logout()
  await signIn('two')
  answers.managerAndAuthenticateByVersion = menus('two')
  // Works without `initAreaInfo`, because neither the sign-out nor the change of user clears the
  // area and the list of areas.
  await load()
  for (const state of [session, restart()]) {
    expect(state).toMatchObject({
      currentEnterpriseId: '',
      enterpriseInfo: [],
      allEnterprise: [],
      apartmentBindList: [],
      integralDate: '',
      areaid: 'M',
    })
    // Compare these with `toEqual`: for `toMatchObject`, an expected {} fits any record.
    expect([state.invoiceInfo, state.apartmentInvoiceInfo]).toEqual([{}, {}])
  }
  // `restart` has made a new pinia active, so these are new stores, too.
  expect([useBondedStore().bondedInfo, useMallStore().shoppingNum, useRootStore().vuex_route3_detail]).toEqual([
    {},
    0,
    {},
  ])
})

test('a sign-in deletes what another user has stored from another browser tab', async () => {
  await signIn('one')
  // Stays bound to the first pinia, which plays the first tab. Its `lastUserId` is still "one"
  // when "two" signs in through the second.
  const { Login } = useUserStore()
  restart()
  await signIn('two')
  useUserStore().apartmentInvoiceInfo = { payerName: 'two' }

  // `signIn` would use the active pinia, hence the call by hand. In memory the user seems
  // unchanged; only the comparison with the storage reveals "two".
  answers.login = { data: { token: 'token of one', userId: 'one' } }
  await Login({ username: 'one', evidence: '' })
  const { lastUserId, apartmentInvoiceInfo } = restart()
  expect([lastUserId, apartmentInvoiceInfo]).toEqual(['one', {}])
})

test('an invoice header is offered only to the enterprise for which it was filled in', () => {
  const session = useUserStore()
  session.saveCurrentEnterpriseId('first')
  session.saveInvoiceInfo({ payerName: 'first' } as Parameters<typeof session.saveInvoiceInfo>[0])
  session.saveCurrentEnterpriseId('second')
  expect(session.invoiceInfo).toEqual({})
  session.saveCurrentEnterpriseId('first')
  // The header was hidden for "second", not deleted, and it is read back from storage.
  expect(restart().invoiceInfo).toEqual({ payerName: 'first' })
})

test('late answers to one user do not change the data of the next', async () => {
  await signIn('one')
  const late = {
    checkBind: [{ contractId: '1', roomName: '101' }],
    getAreaOption: [area('B')],
    findByConsumer: { userType: '1' },
    findCart: { total: 2 },
    statisticsOrderCount: { undeliveredTotal: 4 },
  }
  let arrive!: () => void
  const isTime = new Promise<void>(resolve => (arrive = resolve))
  // All these answers wait for one promise, while `login` has its own entry and is answered at
  // once.
  for (const [operation, data] of Object.entries(late)) answers[operation] = isTime.then(() => ({ data }))
  const [session, bonded, mall] = [useUserStore(), useBondedStore(), useMallStore()]
  const requests = Promise.allSettled([
    session.initApartmentBindList(),
    session.initAreaInfo({ username: 'one' }),
    bonded.getBondedAdminInfo(),
    mall.getShopingNum(),
    mall.getMallOrderNum({ children: [{ menuCode: 'special_mall_delivered' } as MenuNode] }),
  ])
  await signIn('two')
  // Set after the sign-in, which clears both, and to values other than the late ones (type 1,
  // total 2), so that an overwrite would show.
  bonded.bondedInfo = { userType: '2' }
  mall.shoppingNum = 3
  arrive()
  await requests
  expect([session.apartmentBindList, session.areaid, bonded.bondedInfo, mall.shoppingNum, mall.mallOrder]).toEqual([
    [],
    '',
    { userType: '2' },
    3,
    [],
  ])
})

test('a sign-in by password returns to the area of the last sign-out; a sign-in by SMS does not', async () => {
  await signIn('one')
  const session = useUserStore()
  session.saveArea('B')
  await session.Logout()
  // Differs from the "B" that `Logout` has remembered for this user, so the area reveals whether a
  // sign-in used the habit.
  session.saveArea('A')
  answers.loginBySms = { data: { token: 't', userId: 'one' } }
  await session.PhoneLogin({ phone: '138', code: '1', way: 0 })
  expect(session).toMatchObject({ areaid: 'A', userInfo: { userName: '138' } })
  await signIn('one')
  expect(session.areaid).toBe('B')
})

// Columns: current area, listed areas, expected area, expected menu version. The default area is
// looked for only if none is set: "gone" therefore leads to "A", although "M" is listed.
test.each([
  ['a listed area stays', 'B', [classic, area('B'), modern], 'B', '2.0'],
  ['an area that is no longer listed is replaced by the first', 'gone', [classic, modern], 'A', '2.0'],
  ['without an area the default one is chosen', '', [classic, modern], 'M', '3.0'],
  ['without a default area the first one is chosen', '', [classic, area('B')], 'A', '2.0'],
])('%s', async (_name, held, list, chosen, version) => {
  const session = useUserStore()
  session.saveArea(held)
  answers.getAreaOption = { data: list }
  await session.initAreaInfo({ username: 'one' })
  // Frozen, so that the store fails if it writes `appVersion` into the caller's query instead of a
  // copy.
  const query = Object.freeze({ areaId: session.areaid, tenantId: session.tenantid })
  await session.initUserAndMenus(query)
  expect(session).toMatchObject({ areaid: chosen, tenantid: `tenant of ${chosen}`, areaList: list })
  expect(sent.at(-1)!.searchParams.get('appVersion')).toBe(version)
})

test('if the backend lists no areas, neither areas nor menus load, and the id of the current area is kept', async () => {
  const session = useUserStore()
  session.saveArea('B')
  answers.getAreaOption = { data: [] }
  await expect(session.initAreaInfo({ username: 'one' })).rejects.toBe('获取园区信息失败')
  expect(session.areaid).toBe('B')
  await expect(load()).rejects.toBeDefined()
  // Only the areas were requested: "B" is in no list, so `initUserAndMenus` rejects before
  // sending.
  expect(sent).toHaveLength(1)
})

test('only enterprises that have certified the user are listed, and the current enterprise is one of them', async () => {
  const session = useUserStore()
  await session.initAreaInfo({ username: 'one' })
  session.saveCurrentEnterpriseId('refused')
  // The status may be text: "1" counts like 1. "refused" is a member but not certified, so the
  // first certified one, "x", replaces it.
  const all = [enterprise('waiting', 0), enterprise('x', 1), enterprise('refused', 2), enterprise('y', '1')]
  answers.managerAndAuthenticateByVersion = menus('one', all)
  await load()
  expect(session.enterpriseInfo.map(({ enterpriseId }) => enterpriseId)).toEqual(['x', 'y'])
  expect(session).toMatchObject({ currentEnterpriseId: 'x', allEnterprise: all })
})

// Each case meets another condition of `isLate`: the area, the token, or the number of the
// request.
test.each<[string, () => unknown]>([
  ['after a change of the area', () => useUserStore().saveArea('B')],
  ['after another sign-in', () => signIn('two')],
  [
    'after a newer answer',
    () => {
      answers.managerAndAuthenticateByVersion = menus('newer')
      return load()
    },
  ],
])('a late answer with menus changes nothing: %s', async (_name, meanwhile) => {
  await signIn('one')
  const session = useUserStore()
  await session.initAreaInfo({ username: 'one' })
  let answerNow!: (answer: { data: unknown }) => void
  answers.managerAndAuthenticateByVersion = new Promise(resolve => {
    answerNow = resolve
  })
  const slow = load()
  // Wait until `fetch` has picked the pending answer. Otherwise the third case could replace it
  // first, and the slow request would get "newer".
  await expect.poll(() => sent.at(-1)!.pathname).toContain('managerAndAuthenticate')
  await meanwhile()
  // Taken after `meanwhile`, which may itself change menus and user.
  const before = [session.menuTree, session.userInfo]
  answerNow(menus('late'))
  await slow.catch(() => {})
  expect([session.menuTree, session.userInfo]).toEqual(before)
})

test('a refused logout keeps the session, a successful one ends it and forgets the door code', async () => {
  await signIn('one')
  const session = useUserStore()
  // Stored as JSON text, hence the inner quotes. The watch on `token` deletes it once the sign-out
  // empties the token.
  localStorage.setItem('kestrine:cache-pass-qrcode', '"door"')
  answers.logout = { code: 300, msg: '系统维护中' }
  await expect(session.Logout()).rejects.toMatchObject({ msg: '系统维护中' })
  expect(session.token).toBe('token of one')
  answers.logout = {}
  await session.Logout()
  expect(restart()).toMatchObject({ token: '', md5UserId: '', userInfo: {}, menuTree: [] })
  expect(localStorage.getItem('kestrine:cache-pass-qrcode')).toBeNull()
})
