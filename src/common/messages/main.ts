import type { TenantAnnouncement } from '@/api/tenantAnnouncement'
import type { ModalAction } from '@/common/modal'
import type { RouteChainEntry } from '@/store/types'

declare module '@/platform/messages' {
  interface PageMessages {
    /** The step that opened a web page, so that a later tap on another entry cannot change what it shows. */
    web_page_entry: Partial<RouteChainEntry> & Pick<RouteChainEntry, 'data'>
    channe_setting_web_view: { linkUrl: string; title: string }
    channel2_activity_detail: { id: string }
    channel2_news_detail: TenantAnnouncement
    'channe2_ov-trend_detail': TenantAnnouncement
  }
  interface AppEvents {
    AppModalAction: ModalAction
    UpdateModalAction: ModalAction
  }
}
