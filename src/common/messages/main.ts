import type { TenantAnnouncement } from '@/api/tenantAnnouncement'
import type { ModalAction } from '@/common/modal'
import type { RouteChainEntry } from '@/store/types'

declare module '@/platform/messages' {
  interface PageMessages {
    /**
     * The menu entry that opened a web page. `from` is the page on which it was tapped: the back key leads there. The
     * opened page keeps this entry, since the store's `vuex_route_chain` changes with the next tap on a menu entry.
     */
    web_page_entry: Partial<RouteChainEntry> & Pick<RouteChainEntry, 'data'>
    channe_setting_web_view: { linkUrl: string; title: string }
    channel2_activity_detail: { id: string }
    channel2_news_detail: TenantAnnouncement
    'channe2_ov-trend_detail': TenantAnnouncement
    /** Which notices to list. `displayLocation` 2: those for tenants of apartments; empty: those of the home page. */
    channel2_notice_records: { displayLocation: number | '' }
    /** The name of the area that the user has just switched to. */
    chooseBuilding: string
  }
  interface AppEvents {
    /** The user has read a message, so the number of unread ones has changed. */
    refreshMsgCount: undefined
    AppModalAction: ModalAction
    UpdateModalAction: ModalAction
  }
}
