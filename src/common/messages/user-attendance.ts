/*
 * Types one page message; `user.ts` declares the same key, so both types must stay identical.
 */
import type { AttendanceRecord } from '@/api/smartProjectClockInAll'

declare module '@/platform/messages' {
  interface PageMessages {
    channel2_attendance_detail: AttendanceRecord
  }
}
