/*
 * Opens the pages to report a record or to read a topic, passing each its data through a named
 * channel, and turns an author into addressee fields.
 */
import type { MomentAuthor } from '@/api/moment'
import type { ReportedRecord } from '@/api/momentReport'
import { openPage, toast } from '@/platform'

export const addressedTo = ({ userId, userName, userImg }: MomentAuthor) => ({
  toUserId: userId,
  toUserName: userName,
  toUserImg: userImg,
})

/**
 * The toast waits for the report page's event.
 */
export const openReport = (record: ReportedRecord) =>
  openPage('/pages/special-moment/report', {
    send: { 'channel2-special-moment-report': record },
    on: { acceptDataFromReportPage: () => toast('举报成功') },
  })

export const toTopic = (id: string) =>
  openPage('/pages/special-moment/topic', { send: { 'channel2-special-moment-topic': { id } } })
