/*
 * Types messages that carry an activity, a participation record or an enterprise. Two keys share
 * `ParticipateRecord`, so its type cannot tell them apart.
 */
import type { ParkActivity } from '@/api/activity'
import type { EnterpriseTenant } from '@/api/enterpriseTenant'
import type { ParticipateRecord } from '@/api/participate'

declare module '@/platform/messages' {
  interface PageMessages {
    'channel2_activity_sign-up': ParkActivity
    'channel2_activity_enroll-ustomer': ParticipateRecord
    'channel2-sign-detail': ParticipateRecord
    'key-enterprise-wall-detail': EnterpriseTenant
  }
}
