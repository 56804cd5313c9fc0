import type { HkService } from '@/api/hkService'
import type { NewsRelease } from '@/api/newsRelease'
import type { PortalNotice } from '@/api/portalNotice'
import type { SafetyStudy } from '@/api/safetyStudy'

declare module '@/platform/messages' {
  interface PageMessages {
    /** The video to show first. If the record is empty, the videos come in the backend's order. */
    'channel2_video-player': Partial<NewsRelease>
    'channel2_special-news_detail': NewsRelease
    channel2_portal_notice_detail: PortalNotice
    channel2_portal_safety_detail: SafetyStudy
    channel_hongkong_detail: HkService
    'message-id': string
  }
  interface AppEvents {
    /**
     * The user has read a notice: the list of notices loads again. This event is for a `TenantAnnouncement`, the next
     * one for a `PortalNotice`.
     */
    changeNotice: undefined
    changePortalNotice: undefined
    /** The number of a video's comments has changed by `value`, which may be negative. */
    reloadVideoPlayer: { releaseId: string; value: number }
  }
}
