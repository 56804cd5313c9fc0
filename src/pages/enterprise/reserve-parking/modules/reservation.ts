import type { NewParkingReservation, ParkingReservation } from '@/api/parkingReservation'
import { codeTable } from '@/common/codeTable'
import { str2Time } from '@/common/dates'
import { settings } from '@/settings'

export type ParkingVisit = Pick<
  NewParkingReservation,
  'custName' | 'custTelephone' | 'custCarNumber' | 'custReservTime' | 'invNote'
>

export const blankVisit = (): ParkingVisit => ({
  custName: '',
  custTelephone: '',
  custCarNumber: settings.platePrefix,
  custReservTime: '',
  invNote: '',
})

export const reservationStatus = codeTable({ 0: ['预约中', 'amber'], 1: ['预约成功', 'green'], 2: '取消成功' })

export const canCancel = ({ status, custResrvTime }: ParkingReservation) =>
  Number(status) !== 2 && Date.now() <= str2Time(custResrvTime)
