import { get, post, type PageQuery } from '@/util/request'

export interface DeviceQuery {
  areaId: string
  keyword: string
}

export const findPageList = post<
  PageQuery &
    DeviceQuery & {
      sourceId: string
      deviceStatus: number
      usingStatus: number | string
    }
>('/mpBodyBuildingDevice/findPageList')
/** `status` 0 空闲, 1 使用中, 2 停用. */
export const updateStatus = get<{ modelId: string; status: number }>('/mpBodyBuildingDevice/updateStatus')
export const businessDevices = get<PageQuery & DeviceQuery & { businessId: string; type: string }>(
  '/mpBodyBuildingDevice/businessDevices',
)
