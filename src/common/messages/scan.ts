import type { ParkActivity } from '@/api/activity'

/** What the app sends to the page on which a manager checks somebody in, after scanning that person's code. */
export interface ScanHandoff {
  /** The id of the booking, or of the sign-up for an activity, that the code stands for. */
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
