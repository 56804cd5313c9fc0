/*
 * Types the messages that carry a vehicle filing, a parking reservation or a waste work order. The
 * reservation comes in a tuple, whose second item must have the flag set to true.
 */
import type { VehicleReservation } from '@/api/bondedParking'
import type { VehicleFiling } from '@/api/bondedParkingRegisteredRecord'
import type { WasteWorkOrder } from '@/api/bondedWasteRecords'

declare module '@/platform/messages' {
  interface PageMessages {
    'channel2_registered-record_detail': { data: VehicleFiling }
    'channel2_reservation-car_detail': [VehicleReservation, { applyCarFalg: true }]
    'channel2_waste_collect-detail': WasteWorkOrder
    /** `type` says who opens the page: 1 the applicant, 2 the zone's manager. */
    'channel2_waste_manage-detail': WasteWorkOrder & { type: 1 | 2 }
  }
}
