import type { MomentPost } from '@/api/moment'
import type { MomentActivity } from '@/api/momentActivity'
import type { MomentComment } from '@/api/momentComment'
import type { ReportedRecord } from '@/api/momentReport'

declare module '@/platform/messages' {
  interface AppEvents {
    /** Lets the list of the user's sign-ups show its first tab, 全部. */
    'refresh-moment-activity-order-list': undefined
  }
  interface PageMessages {
    'channel2-special-moment-detail': MomentPost
    'channel2-special-moment-topic': { id: string }
    /** The topic that is chosen at first in the form for a new post; none if `id` is missing. */
    'channel2-special-moment-add': { id?: string; topicName?: string }
    'channel2-special-moment-report': ReportedRecord
    'channel2-special-moment-comment': MomentComment
    channel2_moment_activity_detail: MomentActivity
    channel2_moment_activity_apply: MomentActivity & { tags: string[] }
    channe_moment_activity_order_detail: { id: string }
    acceptDelMomentEvent: { id: string }
    acceptDelCommentEvent: undefined
    acceptDataFromReportPage: { data: string }
  }
}
