import { get } from '@/util/request'

export const getVouchersByProvider = get<{ providerCode: string }>('/aroundVoucherProvider/getVouchersByProvider')
