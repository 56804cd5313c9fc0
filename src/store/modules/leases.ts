import type { Ref } from 'vue'
import * as apartmentBind from '@/api/apartmentBind'
import type { ApiResponse } from '@/util/request'
import { APARTMENT_BIND_LIST } from '../cache'
import { keptRef } from '../keptRef'

/** The rented flats that the signed-in user has bound to the account. */
export function useLeases(token: Ref<string>) {
  const apartmentBindList = keptRef<apartmentBind.ApartmentBinding[]>(APARTMENT_BIND_LIST, [])
  let lastAsked = 0
  let lastTaken = 0

  async function initApartmentBindList() {
    const asked = { number: ++lastAsked, token: token.value }
    const answer = await apartmentBind.checkApartmentBind({}).catch((failure: Partial<ApiResponse>) => {
      throw failure.code === undefined || failure.msg ? failure : '获取公寓用户绑定信息失败'
    })
    // Do not store an answer that belongs to an earlier session, or that comes after the answer to a later request.
    if (asked.token !== token.value || asked.number < lastTaken) return answer
    lastTaken = asked.number
    apartmentBindList.value = answer.data ?? []
    return answer
  }

  return { apartmentBindList, initApartmentBindList }
}
