import { getListByParentCode } from '@/api/dictionaryApi'
import { useRecord } from '@/components/loaded-view/useRecord'
import { onSecondChance } from '@/platform'

/** The dictionary of service types. */
export function useServiceTypes() {
  const types = useRecord(() => getListByParentCode({ parentCode: 19 }))
  onSecondChance(() => types.state === 'failed' && void types.reload())
  return types
}
