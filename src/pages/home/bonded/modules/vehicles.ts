/*
 * Turns the codes of vehicle types, filings and reservations into the labels and colours that are
 * shown for them.
 */
import { codeTable } from '@/common/codeTable'

export const BondedVehicleType = [
  { id: '1', name: '小型普通客车' },
  { id: '2', name: '小型普通客车(面包车)' },
  { id: '3', name: '中型普通客车' },
  { id: '4', name: '大型普通客车' },
]

/**
 * The code is compared as text, so 3 and "3" both give 中型普通客车. Null or an unlisted code gives an
 * empty name.
 */
export const vehicleTypeName = (code: string | number | null) =>
  BondedVehicleType.find(({ id }) => id === String(code))?.name ?? ''

export const VehicleFilingStatus = codeTable({
  0: ['申请中', '#fbbd08'],
  1: ['初审通过', '#3c9cff'],
  2: ['初审驳回', '#e54d42'],
  3: ['申请通过', '#39b54a'],
  4: ['审核驳回', '#e54d42'],
})

/**
 * An unknown code gets an empty label here; `reservationStatus` relies on that to fall back to 0.
 */
const checkStates = codeTable(
  { 0: ['待审核', 'amber'], 1: ['已通过', 'green'], 2: ['已拒绝', 'red'] },
  { accent: true },
)
/** A status that the app does not know reads "待审核". */
export const reservationStatus = (code?: string | number | null) => checkStates(checkStates(code).label ? code : 0)
