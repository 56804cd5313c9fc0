import type { EnterpriseUserRow } from '@/api/enterpriseUser'
import type { StaffClubBooking, StaffClubForm } from '@/api/mpBodyBuilding'
import type { StaffClubBusiness } from '@/api/mpBusiness'
import type { CommonResource, StaffClubResource } from '@/api/mpHaircutTony'
import type { ScanHandoff } from './scan'

interface BusinessAndResource {
  businessInfo: StaffClubBusiness
  roomInfo: StaffClubResource
}

declare module '@/platform/messages' {
  interface PageMessages {
    channel2_gym_introduction: StaffClubBusiness
    'channel2_gym-reservation_device': StaffClubBusiness
    'channel2_reserve-list': BusinessAndResource
    'channel-key2_gym-reservation_confirmPage': StaffClubForm & Pick<StaffClubResource, 'noteIntro' | 'orderIntro'>
    'channel-key2_gym-reservation_settlement': StaffClubBooking
    'channel-key2_gym-reservation_order': StaffClubForm & { maxSurplus: number }
    'channel2_gym-reservation_detail': StaffClubBooking
    /** `unpaid`: a booking that cost nothing when the user chose it, but now has a price, which is still to be paid. */
    acceptDataFromConfirmPage: { flag: 'pay-success' } | { flag: 'pay-error'; unpaid: StaffClubBooking }
    acceptDataFromOrder: { flag: 'pay-success' | 'pay-error' }

    'channel2_gym-reservation-manage_detail': StaffClubBooking | ScanHandoff
    /**
     * The person for whom a manager books. Null if the search has found nobody: the manager then types the name and the
     * phone number.
     */
    'channel2_help-reserve-detail': EnterpriseUserRow | null
    'channel2_device-manage_introduction': StaffClubBusiness
    'channel2_device-manage_facility-manage': BusinessAndResource

    'channel2_common-resource_reserve-resource': CommonResource
    'channel2_common-resource_settlement': StaffClubBooking
    'channel2_common-resource_detail': StaffClubBooking
  }

  interface AppEvents {
    /**
     * The user has booked a time slot: the page that offers the slots loads them again, to show how many places are
     * left.
     */
    changeGymReserveList: undefined
  }
}
