import { defineStore } from 'pinia'
import * as bondedCompanyEmployee from '@/api/bondedCompanyEmployee'
import { BONDED_ADMIN_INFO } from '../cache'
import { keptRef } from '../keptRef'
import { sameUser } from '../sameUser'

type BondedEmployee = bondedCompanyEmployee.BondedEmployee

export const useBondedStore = defineStore('bonded', () => {
  /**
   * The user's staff record in the bonded zone. Empty if the user has no role there, or if the record could not be
   * loaded.
   */
  const bondedInfo = keptRef<Partial<BondedEmployee>>(BONDED_ADMIN_INFO, {})

  async function getBondedAdminInfo() {
    const isWanted = sameUser()
    const keep = (info: Partial<BondedEmployee>) => {
      if (isWanted()) bondedInfo.value = info
    }
    try {
      const answer = await bondedCompanyEmployee.findByConsumer()
      keep(answer.data ?? {})
      return answer
    } catch (failure) {
      keep({})
      throw failure
    }
  }

  return { bondedInfo, getBondedAdminInfo }
})
