import type { TenantAnnouncement } from '@/api/tenantAnnouncement'
import type { ModalAction } from '@/common/modal'
import type { RouteChainEntry } from '@/store/types'

declare module '@/platform/messages' {
  interface PageMessages {
    /**
     * The menu entry that opened a web page. The web page keeps it, since the store's chain changes with the next tap.
     */
    web_page_entry: Partial<RouteChainEntry> & Pick<RouteChainEntry, 'data'>
    channe_setting_web_view: { linkUrl: string; title: string }
    channel2_activity_detail: { id: string }
    channel2_news_detail: TenantAnnouncement
    'channe2_ov-trend_detail': TenantAnnouncement
    /** `displayLocation` is empty for the notices of the home page. */
    channel2_notice_records: { displayLocation: number | '' }
    /** Answered with the name of the area that the user has moved to. */
    chooseBuilding: string
  }
  interface AppEvents {
    /** A message was read. */
    refreshMsgCount: undefined
    AppModalAction: ModalAction
    UpdateModalAction: ModalAction
  }
}
