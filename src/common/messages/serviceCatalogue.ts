/*
 * Merges message names and their payload types into `PageMessages`, for pages about services,
 * consultations, visitor invitations and news. The four consultation names share `ConsultRequest`,
 * so a field that becomes required there is required of the senders of all four.
 */
import type { ServiceItem } from '@/api/areaServingManage'
import type { VisitorInvitation } from '@/api/smartVisitorInvitation'
import type { MenuNode } from '@/api/types'

/** What a button for a consultation sends to the form that it opens. */
export interface ConsultRequest {
  nodeInfo: MenuNode
  managerPhone?: string
}

declare module '@/platform/messages' {
  interface PageMessages {
    'channel2_list-menu-detail': { record: ServiceItem; nodeInfo: MenuNode }
    'key-2-financing-service': ConsultRequest
    'key-2-policy-service': ConsultRequest
    'key-2-talent-service': ConsultRequest
    'key-2-park-service': ConsultRequest
    'visitor-invitation-detail': Pick<VisitorInvitation, 'id'>
    'channel1_news_replace-web-page': { linkUrl: string | null; informationName?: string | null }
  }
}
