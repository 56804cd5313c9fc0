import { lightFormat } from 'date-fns'
import { defineStore } from 'pinia'
import { computed, watch } from 'vue'
import * as area from '@/api/area'
import * as consumerUser from '@/api/consumerUser'
import * as consumerUserIntegral from '@/api/consumerUserIntegral'
import * as enterpriseUser from '@/api/enterpriseUser'
import type { AreaInfo, EnterpriseInfo, IntegralRecord, MenuNode, UserInfo } from '@/api/types'
import * as keys from '../cache'
import { appVersion, doWithout } from '@/platform'
import { settings } from '@/settings'
import { hasSaidNo, type ApiResponse, type RequestOptions } from '@/util/request'
import { keptRef } from '../keptRef'
import { forgetTraces } from '../traces'
import type { HabitRecord, WeakPwdFlag } from '../types'
import { useBondedStore } from './bonded'
import { useInvoiceHeaders } from './invoiceHeaders'
import { useLeases } from './leases'
import { useMallStore } from './mall'
import { useRememberedLogin } from './rememberedLogin'
import { useRootStore } from './root'

const weakPwdUnknown: WeakPwdFlag = { value: '-1', noticeTime: 0, fromLogin: false }

/** The signed-in user, with their area, enterprises and menus. */
export const useUserStore = defineStore('user', () => {
  const token = keptRef(keys.ACCESS_TOKEN, '')
  const md5UserId = keptRef(keys.MD5_USER_ID, '')
  // Empty before the first sign-in and after a sign-out. The type ignores this, since nearly all pages open only after
  // a sign-in.
  const info = keptRef(keys.USER_INFO, {} as UserInfo)
  const areaid = keptRef(keys.AREA_ID, '')
  const tenantid = keptRef(keys.TENANT_ID, '')
  const areaList = keptRef<AreaInfo[]>(keys.AREA_LIST, [])
  const menuTree = keptRef<MenuNode[]>(keys.MENU_TREE, [])
  /** 1: the user manages an enterprise, 0: manages none, -1: not yet known. */
  const isManager = keptRef(keys.IS_MANAGER, -1)
  const certifiedStatus = keptRef(keys.CERTIFIED_STATUS, -1)
  /** The enterprises that have certified the user; `allEnterprise` holds the others, too. */
  const enterpriseInfo = keptRef<EnterpriseInfo[]>(keys.ENTERPRISE_INFO, [])
  const allEnterprise = keptRef<EnterpriseInfo[]>(keys.ALL_ENTERPRISE, [])
  const currentEnterpriseId = keptRef(keys.CURRENT_ENTERPRISE_ID, '')
  const userHabitList = keptRef<HabitRecord[]>(keys.USER_HABIT_LIST, [])
  const lastUserId = keptRef(keys.LAST_USER_ID, '')
  /** The last day on which the app requested the point that users get for opening it (日活跃度). */
  const integralDate = keptRef(keys.INTEGRAL_DATE, '')
  const isWeakPwd = keptRef(keys.IS_WEAK_PWD, weakPwdUnknown)
  const invoices = useInvoiceHeaders(currentEnterpriseId)
  const { apartmentBindList, initApartmentBindList } = useLeases(token)
  const { loginInfo, saveLoginInfo } = useRememberedLogin()

  const userInfo = computed(() => info.value)
  const avatar = computed(() => info.value.headPortrait ?? '')
  /** Empty while the user acts for no enterprise. */
  const currentEnterpriseInfo = computed(
    () =>
      enterpriseInfo.value.find(({ enterpriseId }) => enterpriseId === currentEnterpriseId.value) ??
      ({} as EnterpriseInfo),
  )
  const currentArea = computed(() => areaList.value.find(({ id }) => id === areaid.value))
  /** The query for user and menus of the current area. Only the default area has menus of version 3.0. */
  const menusQuery = computed(() => ({
    areaId: areaid.value,
    tenantId: tenantid.value,
    appVersion: currentArea.value?.areaCode === settings.defaultAreaCode ? '3.0' : '2.0',
  }))
  /** Whether token, area and user are known. After an interrupted sign-in, `info` has no `phone`. */
  const isComplete = computed(() => !!token.value && !!currentArea.value && 'phone' in info.value)
  /** Whether the area has the portal in place of the classic home. `appStyle` comes as a number or as text. */
  const hasPortal = computed(() => Number(currentArea.value?.appStyle) === 1)

  // When the login ends or changes, delete the door code, the logins at outside sites and the number on the app's icon.
  watch(token, forgetTraces, { flush: 'sync' })

  /**
   * Deletes the former user's data when somebody else signs in. Otherwise the new user's requests could, for instance,
   * name the former user's enterprise.
   */
  function forgetFormerUser(userId: string) {
    // Compare with the storage as well: another browser tab may have signed in somebody else, whose data are stored
    // now.
    if (userId === lastUserId.value && userId === keys.storedValue(keys.LAST_USER_ID)) return
    lastUserId.value = userId
    info.value = {} as UserInfo
    menuTree.value = []
    isManager.value = certifiedStatus.value = -1
    enterpriseInfo.value = allEnterprise.value = []
    currentEnterpriseId.value = integralDate.value = ''
    apartmentBindList.value = []
    invoices.forget()
    useBondedStore().bondedInfo = {}
    useMallStore().$patch({ shoppingNum: 0, mallOrder: [] })
    Object.assign(useRootStore(), { vuex_history_plate: '', vuex_tabbar_index: 0, vuex_route3_detail: {} })
  }

  function startSession(answer: ApiResponse<consumerUser.LoginResult>, userName: string) {
    if (!answer.data) throw answer
    forgetFormerUser(answer.data.userId)
    token.value = answer.data.token
    md5UserId.value = answer.data.userId
    // Store the name that the user has signed in with: if the app is closed before the areas have loaded, its next
    // start requests them by this name.
    info.value = { ...info.value, userId: info.value.userId ?? answer.data.userId, userName }
    const habit = userHabitList.value.find(({ habitUserId }) => habitUserId === md5UserId.value)
    currentEnterpriseId.value ||= habit?.enterpriseId ?? ''
    return habit
  }

  async function Login(credentials: consumerUser.PasswordLogin) {
    const answer = await consumerUser.login(credentials)
    const habit = startSession(answer, credentials.username)
    if (habit) areaid.value = habit.areaid
    return answer
  }

  async function PhoneLogin(credentials: consumerUser.SmsLogin) {
    const answer = await consumerUser.loginBySms(credentials)
    startSession(answer, credentials.phone)
    return answer
  }

  /** Loads the areas that are open to the user. If the current area is not among them, chooses another one. */
  async function initAreaInfo(query: { username: string }, options?: RequestOptions) {
    const asker = token.value
    const answer = await area.getAreaOption(query, options)
    if (asker !== token.value) return answer
    const areas = answer.data ?? []
    const isChosen = ({ id, areaCode }: AreaInfo) =>
      areaid.value ? id === areaid.value : areaCode === settings.defaultAreaCode
    const chosen = areas.find(isChosen) ?? areas[0]
    if (!chosen) throw '获取园区信息失败'
    tenantid.value = chosen.tenantId
    areaid.value = chosen.id
    areaList.value = areas
    return answer
  }

  let lastTaken = 0
  let lastAsked = 0

  /** Loads user, menus and enterprises of the current area. */
  async function initUserAndMenus(query: enterpriseUser.AreaQuery & { username?: string }, options?: RequestOptions) {
    if (!currentArea.value) throw '获取园区信息失败'
    const asked = { number: ++lastAsked, token: token.value }
    const { data } = await enterpriseUser.getUserAndMenus({ ...menusQuery.value, ...query }, options)
    // Ignore the answer if the login or the area is another one by now, or if a later request was answered first.
    const isLate = asked.token !== token.value || query.areaId !== areaid.value || asked.number < lastTaken
    if (isLate) return menuTree.value
    lastTaken = asked.number

    if (!data?.userInfo) throw '获取用户信息失败'
    const memberships = data.enterpriseInfo ?? []
    const certified = memberships.filter(entry => Number(entry.certifiedStatus) === 1)
    if (certified.length && !certified.some(({ enterpriseId }) => enterpriseId === currentEnterpriseId.value)) {
      currentEnterpriseId.value = certified[0].enterpriseId
    }
    isManager.value = Number(data.isManager)
    certifiedStatus.value = Number(data.certifiedStatus)
    enterpriseInfo.value = certified
    allEnterprise.value = memberships
    menuTree.value = data.menuList ?? []
    info.value = data.userInfo
    return menuTree.value
  }

  async function addIntegral(record: IntegralRecord, options?: RequestOptions) {
    // Store today's date before the request is sent, so that a failed request is not repeated on the same day.
    if (record.integralType === 3) integralDate.value = lightFormat(new Date(), 'yyyy-MM-dd')
    return consumerUserIntegral.addIntegral({ ...record, appVersion: appVersion() }, options)
  }

  function rememberHabit() {
    if (!md5UserId.value) return
    const own = { habitUserId: md5UserId.value, areaid: areaid.value, enterpriseId: currentEnterpriseId.value }
    userHabitList.value = [...userHabitList.value.filter(({ habitUserId }) => habitUserId !== own.habitUserId), own]
  }

  /** Signs out, even after a lost answer or a 401. Rejects after any other refusal: the user then stays signed in. */
  async function Logout() {
    const own = token.value
    rememberHabit()
    try {
      await consumerUser.logout()
    } catch (refusal) {
      if (hasSaidNo(refusal)) throw refusal
    }
    // Keep a newer session: before a late answer comes, the user or somebody else may have signed in again.
    if (token.value === own) endSession()
    return '登出成功'
  }

  /** Signs out at once, without waiting for the backend. */
  function leave() {
    rememberHabit()
    consumerUser.logout().catch(doWithout)
    endSession()
  }

  /** Deletes the session on this phone, without a request to the backend. */
  function endSession() {
    info.value = {} as UserInfo
    menuTree.value = []
    token.value = md5UserId.value = integralDate.value = ''
    isWeakPwd.value = weakPwdUnknown
  }

  return {
    token,
    md5UserId,
    info,
    userInfo,
    avatar,
    areaid,
    tenantid,
    areaList,
    currentArea,
    hasPortal,
    isComplete,
    menusQuery,
    menuTree,
    isManager,
    certifiedStatus,
    enterpriseInfo,
    allEnterprise,
    currentEnterpriseId,
    currentEnterpriseInfo,
    userHabitList,
    lastUserId,
    integralDate,
    loginInfo,
    isWeakPwd,
    apartmentBindList,
    apartmentInvoiceInfo: invoices.apartmentInvoiceInfo,
    invoiceInfo: invoices.invoiceInfo,
    saveInvoiceInfo: invoices.saveInvoiceInfo,
    saveApartmentInvoiceInfo: invoices.saveApartmentInvoiceInfo,
    Login,
    PhoneLogin,
    initAreaInfo,
    initUserAndMenus,
    addIntegral,
    initApartmentBindList,
    rememberHabit,
    Logout,
    leave,
    endSession,
    saveUserInfo: (record: UserInfo) => {
      info.value = record
    },
    saveArea: (id: string) => {
      areaid.value = id
    },
    saveTenant: (id: string) => {
      tenantid.value = id
    },
    saveCurrentEnterpriseId: (id: string) => {
      currentEnterpriseId.value = id
    },
    saveEnterpriseInfo: (list: EnterpriseInfo[]) => {
      enterpriseInfo.value = list
    },
    saveLoginInfo,
    setIsWeakPwd: (flag: WeakPwdFlag) => {
      isWeakPwd.value = flag
    },
  }
})
