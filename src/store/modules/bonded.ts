import { defineStore } from 'pinia'
import * as bondedCompanyEmployee from '@/api/bondedCompanyEmployee'
import { BONDED_ADMIN_INFO } from '../cache'
import { keptRef } from '../keptRef'

type BondedEmployee = bondedCompanyEmployee.BondedEmployee

export const useBondedStore = defineStore('bonded', () => {
  /** The user's staff record in the bonded zone; empty without a role there. */
  const bondedInfo = keptRef<Partial<BondedEmployee>>(BONDED_ADMIN_INFO, {})

  async function getBondedAdminInfo() {
    try {
      const answer = await bondedCompanyEmployee.findByConsumer()
      bondedInfo.value = answer.data ?? {}
      return answer
    } catch (failure) {
      bondedInfo.value = {}
      throw failure
    }
  }

  return { bondedInfo, getBondedAdminInfo }
})
