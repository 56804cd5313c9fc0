import { post, type PageResult } from '@/util/request'

export interface ClockInProject {
  id: string
  projectName: string | null
  latitude: number | string | null
  longitude: number | string | null
  /** The distance from the place, in metres, within which staff can clock in. */
  radius: number | string | null
  /** 0 if staff can clock in only within the radius, 1 if anywhere. */
  status: number | string | null
}

export const projectList = post<{ enterpriseId: string; isOpen: number }, PageResult<ClockInProject> | null>(
  '/enterpriseClockInProject/list',
)
