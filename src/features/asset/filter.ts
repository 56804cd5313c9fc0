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

export const chipText = (name: string) => (name.length > 8 ? `${name.slice(0, 7)}...` : name)

export const earliestPurchase = new Date(1970, 0, 1)
