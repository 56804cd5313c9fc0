/*
 * Sends two requests about a meeting room: one passes on a message about a meeting, the other asks
 * for a door to open for a named person between `beginTime` and `endTime`.
 */
import { post } from '@/util/request'

interface MeetingMessage {
  title: string
  roomName: string
  date: string
  time: string
  sourceId: number
  userId: string
  businessType: string
  phoneNumber: string
}

interface DoorGrant {
  realName: string
  phoneNumber: string
  enterpriseId: string
  enterpriseName: string
  beginTime: string
  endTime: string
  roomName: string
}

export const sendMeetingMessage = post<MeetingMessage>('/smartMeetingExtend/sendMeetingMessage')
export const doorOpen = post<DoorGrant>('/smartMeetingExtend/doorOpen')
