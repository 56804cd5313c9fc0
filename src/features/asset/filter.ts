/*
 * Supplies an empty asset filter, with new arrays on each call, and an earliest purchase date.
 */
import type { AssetFilter } from '@/api/fixedAsset'

export const blankFilter = (): AssetFilter => ({
  keyword: '',
  startTime: '',
  endTime: '',
  status: '',
  statusName: '',
  type: '',
  departmentName: '',
  useDepartmentName: '',
  userName: '',
  location: '',
  fromDepartmentNames: [],
  dutyNames: [],
  useDepartmentNames: [],
})

/**
 * Months count from 0, so this is 1 January, in local time.
 */
export const earliestPurchase = new Date(1970, 0, 1)
