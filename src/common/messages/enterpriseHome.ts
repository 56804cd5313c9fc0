import type { CarForm, OfficialCar } from '@/api/officialCar'
import type { OfficialCarApply } from '@/api/officialCarApply'
import type { ResourceCertification } from '@/api/resourceCertification'
import type { PassDoor } from '@/api/visitor'

declare module '@/platform/messages' {
  interface PageMessages {
    /**
     * `applyCarFalg`: false if the page was opened from the list for approvers. It then has no buttons to cancel or
     * extend the application.
     */
    'channel2_apply-car_detail': [OfficialCarApply, { applyCarFalg: boolean }]
    /** The application as the user has cancelled or extended it. */
    changedCarApplication: OfficialCarApply
    'channel2_apply-car_give-back': OfficialCarApply
    'channel2_apply-car_verify': OfficialCarApply
    'channel2_official-car_detail': OfficialCar
    'channel2_official-car_add-edit': { opt_type: 'add' } | (OfficialCar & { opt_type: 'edit' })
    /** The form of a car, once it is saved. */
    savedCar: CarForm
    'channel2_pass-manage_records': PassDoor
    /**
     * An application for guest rooms or for overtime of the air conditioning. `pageType` says in whose list it was
     * tapped: 0 the applicant's, 1 the approver's.
     */
    'channel2_apply-apartment_detail': { data: { id: string }; pageType: number }
    'key-2-room-certificate-detail': ResourceCertification
    'key-2-decoration-detail': { id: string }
  }
}
