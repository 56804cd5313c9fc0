import type { MomentPost } from '@/api/moment'
import type { MomentActivity } from '@/api/momentActivity'
import type { MomentLike } from '@/api/momentLike'

declare module '@/platform/messages' {
  interface PageMessages {
    'channel2-special-moment-detail': MomentPost
    'channel2-special-moment-topic': { id: string }
    /** A topic to begin with; without an id none is chosen. */
    'channel2-special-moment-add': { id?: string; topicName?: string }
    'channel2-special-moment-report': MomentLike & { toUserId: string; toUserName: string; toUserImg: string }
    channel2_moment_activity_detail: MomentActivity
    acceptDelMomentEvent: undefined
    acceptDataFromReportPage: undefined
  }
}
