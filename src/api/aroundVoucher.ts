import { get } from '@/util/request'

export const findById = get<{ modelId: string }>('/aroundVoucher/findById')
