/*
 * Creates, copies and compares the tenant and room of a housing record. The keys of the blank
 * object drive both copying and comparing, so a field that is not listed there is ignored by both.
 */
import type { Residence } from '@/api/talentRentUserApply'
import { useUserStore } from '@/store'

const blank: Residence = {
  userName: '',
  cardNumber: '',
  areaId: '',
  areaName: '',
  buildingId: '',
  buildingName: '',
  floorId: '',
  floorName: '',
  roomId: '',
  roomName: '',
}
const fields = Object.keys(blank) as (keyof Residence)[]

export function newResidence(): Residence {
  const area = useUserStore().currentArea
  return { ...blank, areaId: area?.talentAreaId ?? '', areaName: area?.areaName ?? '' }
}

/** Copies the tenant and the room from a record, without the record's other fields. */
export const residenceOf = (record: Residence) =>
  fields.reduce((residence, field) => ({ ...residence, [field]: record[field] }), blank)

/**
 * Compares strictly: a null and an empty text count as different.
 */
export const isSameResidence = (a: Residence, b: Residence) => fields.every(field => a[field] === b[field])
