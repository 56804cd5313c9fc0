import { getListByParentCode } from '@/api/dictionaryApi'
import { useRecord } from '@/components/loaded-view/useRecord'

/** The service types from the backend's dictionary, each with its code and name. */
export const useServiceTypes = () => useRecord(() => getListByParentCode({ parentCode: 19 }))
