import { post, type PageResult } from '@/util/request'

export interface ClockInProject {
  id: string
  projectName: string | null
  latitude: number | string | null
  longitude: number | string | null
  /** Metres. */
  radius: number | string | null
  /** 0 only within the radius, 1 anywhere. */
  status: number | string | null
}

export const projectList = post<{ enterpriseId: string; isOpen: number }, PageResult<ClockInProject> | null>(
  '/enterpriseClockInProject/list',
)
