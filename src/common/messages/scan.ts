import type { ParkActivity } from '@/api/activity'

/** What the app sends to the page that it opens for a scanned code. */
export interface ScanHandoff {
  /** The id of the record that the code stands for. */
  id: string
  codeContent: string
  from: 'scan'
  activityInfo?: ParkActivity
}

declare module '@/platform/messages' {
  interface PageMessages {
    'visitor-address': { passAddress?: string }
    'channel2_activity_enroll-manager': ScanHandoff
    'park-reservation-write-off': ScanHandoff
  }
}
