import { get } from '@/util/request'

export interface ContractedRoom {
  roomId: string
  roomName: string | null
  /** Square metres. */
  contractArea: number | string | null
}

/** The rooms that overtime can be applied for. */
export const findByEnterpriseId = get<{ enterpriseId?: string }, ContractedRoom[] | null>('/charge/findByEnterpriseId')
