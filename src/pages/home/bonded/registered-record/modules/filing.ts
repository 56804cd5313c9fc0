/*
 * Describes the photo fields of a vehicle filing, and works out the days on which a filing can
 * start and end. Until a start day can be read, the end has the same range as the start.
 */
import { addYears, endOfYear, startOfDay } from 'date-fns'
import type { VehicleFiling } from '@/api/bondedParkingRegisteredRecord'
import { readTime } from '@/common/dates'
import { fileAddresses } from '@/common/fileAddress'

/**
 * `as const` keeps the field names as literal types, so that `filing[field]` can be checked
 * against the filing's type.
 */
export const photoGroups = [
  { field: 'idCardImage', count: 'uploadLength1', label: '身份证正反面', whenNone: '请选择身份证图片' },
  { field: 'drivingLicenseImage', count: 'uploadLength2', label: '行驶证正副页', whenNone: '请选择行驶证图片' },
  { field: 'driverLicenseImage', count: 'uploadLength3', label: '驾驶证正副页', whenNone: '请选择驾驶证图片' },
  { field: 'carImage', count: 'uploadLength4', label: '车身照片', whenNone: '请选择车身图片' },
] as const

export const allPhotos = (filing: VehicleFiling) => photoGroups.flatMap(({ field }) => fileAddresses(filing[field]))

/**
 * On 15 March 2026, this runs from the start of that day to the end of 31 December 2027.
 */
export const startRange = (now: Date) => ({ min: startOfDay(now), max: endOfYear(addYears(now, 1)) })

/** The days on which a filing can end: it must end in the year in which it starts. */
export function endRange(now: Date, beginDay: string) {
  const begin = readTime(beginDay)
  // A start on 31 December 2026 leaves that single day as the end.
  return begin ? { min: begin, max: endOfYear(begin) } : startRange(now)
}
