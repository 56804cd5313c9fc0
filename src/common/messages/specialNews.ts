import type { HkService } from '@/api/hkService'
import type { NewsRelease } from '@/api/newsRelease'
import type { PortalNotice } from '@/api/portalNotice'
import type { SafetyStudy } from '@/api/safetyStudy'

declare module '@/platform/messages' {
  interface PageMessages {
    /** The video to begin with; an empty record begins with the newest. */
    'channel2_video-player': Partial<NewsRelease>
    'channel2_special-news_detail': NewsRelease
    channel2_portal_notice_detail: PortalNotice
    channel2_portal_safety_detail: SafetyStudy
    channel_hongkong_detail: HkService
    'message-id': string
  }
  interface AppEvents {
    /** A notice was read. */
    changeNotice: undefined
    changePortalNotice: undefined
    /** A video has `value` comments more, or fewer. */
    reloadVideoPlayer: { releaseId: string; value: number }
  }
}
