/*
 * Types the messages about talent housing: a sender passes a whole record, or just a room id or an
 * area with a date. The one app event, `reloadTalentRoomBinding`, carries no data.
 */
import type { TalentArea } from '@/api/talentArea'
import type { ResidenceDeclaration } from '@/api/talentRentUserApply'
import type { ViewingAppointment } from '@/api/talentReserve'
import type { TalentWorkOrder } from '@/api/talentWorkOrder'

declare module '@/platform/messages' {
  interface PageMessages {
    talent_room_binding_records: { roomId: string }
    'channel2_talent-reserve_look-submit': { areaInfo: TalentArea; date: string }
    'channel2_reserve-look_detail': ViewingAppointment
    channel2_talent_room_declare_detail: ResidenceDeclaration
    'channel2_telent-work-order_detail': TalentWorkOrder
  }
  interface AppEvents {
    reloadTalentRoomBinding: undefined
  }
}
