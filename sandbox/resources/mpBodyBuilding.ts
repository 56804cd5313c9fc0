import type { StaffClubBooking } from '@/api/mpBodyBuilding'
import * as api from '@/api/mpBodyBuilding'
import { collection, idOf, phonesOf, resource, sampleCode } from '../kit'

const bookings = collection<StaffClubBooking>('staff-club-booking', () => [{ managerPhone: phonesOf('clubManager') }])

resource(api, {
  findById: ({ text }) => bookings.find(text('modelId')),
})

sampleCode('职工之家核销', '预约人出示，管理员林可来扫', () => `333-${idOf('staff-club-booking/0')}`)
