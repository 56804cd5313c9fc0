import { watch } from 'vue'
import { authenticate } from '@/api/enterpriseUser'
import type { MenuNode } from '@/api/types'
import {
  openPage,
  readAddress,
  runStep,
  stayingHere,
  switchTab,
  topPage,
  uncheckedAddress,
  type OpenOptions,
  type PageAddress,
} from '@/platform'
import { useRootStore, useUserStore } from '@/store'
import type { RouteChainEntry } from '@/store/types'
import { withoutToast } from '@/util/request'
import { answerTo } from './answerTo'
import { $appVisit, type Visit } from './appVisit'
import { isCode } from './codeTable'
import { getTreeNode } from './menuTree'
import { tellUser, userConfirms } from './modal'

type Node = Partial<MenuNode>

interface RouteOptions {
  /** Path of the page that the tap came from. */
  fromPage?: string
  /**
   * True if the tapped menu entry is on a tab page. The list of taps in the store's `vuex_route_chain` then starts
   * anew; otherwise, this tap is added to it. `lastStepTo` (`common/routeChain`) looks up there which tap has opened a
   * page.
   */
  isTabbarPage?: boolean
}

export const webPage = '/pages/web-page/index'

const throttleTime = 1000
let acceptedAt = -Infinity
// After a change of page or tab, accept the next tap even within `throttleTime`: a user who comes straight back may tap
// another menu entry.
watch(
  [topPage, () => topPage.value?.state.tab],
  () => {
    acceptedAt = -Infinity
  },
  { flush: 'sync' },
)

/**
 * Opens the app page, web address or tab of a menu entry. If `authType` is 1, the user must be certified by an
 * enterprise, except for a tab. Of two quick taps on menu entries, only the first counts.
 */
export function $routeMenuNode(node: Node | null | undefined, { fromPage, isTabbarPage }: RouteOptions = {}) {
  if (!node || !Object.keys(node).length) {
    void tellUser('无法跳转，请联系管理员配置菜单')
    return
  }
  if (!isCode(node.jumpType, 0, 1, 2, 3) || performance.now() - acceptedAt < throttleTime) return
  acceptedAt = performance.now()

  const pagePath = uncheckedAddress(node.pagePath)
  const isWeb = isCode(node.jumpType, 1, 2)
  const entry: RouteChainEntry = { from: fromPage, to: isWeb ? webPage : readAddress(pagePath).path, data: node }
  const root = useRootStore()
  root.globalVuex('vuex_route_chain', isTabbarPage ? [entry] : [...root.vuex_route_chain, entry])

  if (isCode(node.jumpType, 3)) void switchTab(pagePath)
  else if (isWeb) void openVerified(node, webPage, { send: { web_page_entry: entry } })
  else void openVerified(node, pagePath, { query: { id: node.id } })
}

async function openVerified({ authType }: Node, path: PageAddress, options: OpenOptions) {
  if (!isCode(authType, 1) || (await answerTo(verify()))) await openPage(path, options)
}

/**
 * Whether an enterprise of the current area has certified the user. If none has, a dialog offers to open the
 * certification page, unless `isSilent` is true or the user has left the page meanwhile.
 */
export async function verify(isSilent = false): Promise<boolean> {
  const session = useUserStore()
  const area = { areaId: session.areaid, tenantId: session.tenantid }
  const isStillHere = stayingHere()
  const count = Number((await authenticate(area, isSilent ? withoutToast : undefined)).data?.data)
  if (count > 0) {
    if (session.enterpriseInfo?.length !== count) await session.initUserAndMenus(area)
    return true
  }
  if (!isSilent && isStillHere()) void offerCertification()
  return false
}

async function offerCertification() {
  const isConfirmed = await userConfirms({
    title: '身份认证',
    content: '通过企业认证后才能享用此功能',
    cancelText: '取消',
    cancelColor: '#999999',
    confirmText: '去认证',
    confirmColor: '#CDA777',
  })
  if (isConfirmed) await openPage('/pages/user/enterprise-certification/index')
}

/**
 * Opens a page if an enterprise has certified the user, and returns whether one has. If the user goes to another page
 * during this check, nothing opens.
 */
export async function $verifyRoute(path: PageAddress, options?: OpenOptions): Promise<boolean> {
  const isStillHere = stayingHere()
  const mayPass = await runStep(() => verify(), '加载中')
  if (mayPass && isStillHere()) await openPage(path, options)
  return mayPass
}

export interface EntryOptions extends RouteOptions {
  /**
   * Fields to report to the backend for this tap, in place of those of the menu entry. With `false`, the tap is not
   * reported.
   */
  visit?: false | Visit
}

/** The entry itself, or the one that it refers to (`referenceType` 1); undefined if that one does not exist. */
export const resolveMenuEntry = (node: Node | null | undefined): Node | undefined =>
  isCode(node?.referenceType, 1) ? getTreeNode(useUserStore().menuTree, node?.referenceCode) : (node ?? undefined)

/** For a tap on a menu entry: opens it, or the entry that it refers to, and records the visit. */
export function openMenuEntry(node: Node | null | undefined, { visit, ...options }: EntryOptions = {}) {
  const entry = resolveMenuEntry(node)
  if (visit !== false) $appVisit.visitAction({ menuId: entry?.id, menuName: entry?.text, ...visit })
  $routeMenuNode(entry, options)
}
