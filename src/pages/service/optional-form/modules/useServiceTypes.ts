import { getListByParentCode } from '@/api/dictionaryApi'
import { useRecord } from '@/components/loaded-view/useRecord'

/** The dictionary of service types. */
export const useServiceTypes = () => useRecord(() => getListByParentCode({ parentCode: 19 }))
