import type { EnterpriseOption } from '@/api/enterpriseTenant'
import type { ComplaintRecord } from '@/api/feedbackApi'
import type { AttendanceRecord } from '@/api/smartProjectClockInAll'

declare module '@/platform/messages' {
  interface PageMessages {
    channel2_attendance_detail: AttendanceRecord
    channel_user_complain_detail: ComplaintRecord
  }
  interface AppEvents {
    /** The enterprise that the user has picked in the sheet of the certification form. */
    'key-2-certification': EnterpriseOption
    /** `false` closes the sheet in which the user picks the enterprise, `true` opens it. */
    show: boolean
  }
}
