/*
 * Tells the caller which personnel types they hold in their current enterprise, with a code for
 * that pairing of person and enterprise.
 */
import * as enterpriseUser from '@/api/enterpriseUser'
import { enterprises, idOf, people, resource } from '../kit'

const talents = [
  { userId: people.lin.id, enterpriseId: enterprises.yungu.id, personnelType: '3,4' },
  { userId: people.lin.id, enterpriseId: enterprises.shanlan.id, personnelType: '6' },
  { userId: people.chen.id, enterpriseId: enterprises.yungu.id, personnelType: '5' },
]

resource(enterpriseUser, {
  getPersonnelAbility: ({ me, member }) => {
    const { enterpriseId, enterpriseName } = member()
    // Both ids must match, since one person can have different types in two enterprises. Without a
    // match, the names are still returned, but type and code are null.
    const talent = talents.find(row => row.userId === me.id && row.enterpriseId === enterpriseId)
    return {
      realName: me.realName,
      enterpriseName,
      personnelType: talent?.personnelType ?? null,
      personnelCode: talent ? `RC${idOf(`talent/${me.id}/${enterpriseId}`)}` : null,
    }
  },
})
