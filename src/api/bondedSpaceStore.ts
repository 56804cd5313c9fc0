import { get } from '@/util/request'

export const optionList = get<{ itemCode: string }, { code: string; name: string }[] | null>(
  '/bondedSpaceStore/optionList',
)
