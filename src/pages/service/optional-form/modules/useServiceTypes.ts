import { getListByParentCode } from '@/api/dictionaryApi'
import { useRecord } from '@/components/loaded-view/useRecord'

/** The kinds of service that a consultation can be about, such as 政策服务, each with its code and name. */
export const useServiceTypes = () => useRecord(() => getListByParentCode({ parentCode: 19 }))
