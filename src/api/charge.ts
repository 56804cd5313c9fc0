import { get } from '@/util/request'

/** The rooms that overtime can be applied for. */
export const findByEnterpriseId = get<{ enterpriseId: string }, { roomId: string; roomName: string }[]>(
  '/charge/findByEnterpriseId',
)
