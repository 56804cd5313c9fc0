import { get } from '@/util/request'

export interface ContractedRoom {
  roomId: string
  roomName: string | null
  /** The area of the room in square metres. */
  contractArea: number | string | null
}

/** The rooms for which the enterprise can apply for air conditioning after hours. */
export const findByEnterpriseId = get<{ enterpriseId?: string }, ContractedRoom[] | null>('/charge/findByEnterpriseId')
