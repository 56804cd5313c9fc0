import { shallowRef } from 'vue'
import { getListByParentCode, type DictionaryItem } from '@/api/dictionaryApi'
import { doWithout } from '@/platform'

/** The dictionary of service types; it stays empty when it cannot be had. */
export function useServiceTypes() {
  const serviceTypeOptions = shallowRef<DictionaryItem[]>([])
  async function loadServiceType() {
    serviceTypeOptions.value = (await getListByParentCode({ parentCode: 19 }).catch(doWithout))?.data ?? []
  }
  return { serviceTypeOptions, loadServiceType }
}
