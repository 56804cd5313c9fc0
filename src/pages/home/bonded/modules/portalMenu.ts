import type { MenuNode } from '@/api/types'

const ofOrdinaryStaff = ['bonded_aduit_index', 'bonded_records_index', 'invitation_index', 'waste_apply']

const mayOpen: Partial<Record<string, (menuCode: string) => boolean>> = {
  0: code => ofOrdinaryStaff.includes(code),
  1: code => !['registered-record_examine', 'waste_manage'].includes(code),
  2: code => !['waste_apply', 'waste_collect'].includes(code),
}

/**
 * The menu entries that the bonded zone's home page shows to a user, in the order of the menu. `userType`: "0" ordinary
 * staff, "1" a company's management, "2" staff of the company that runs the bonded zone.
 */
export const entriesFor = <Node extends Partial<MenuNode>>(nodes: Node[] | null | undefined, userType = '') =>
  (nodes ?? []).filter(({ menuCode }) => mayOpen[userType]?.(menuCode ?? ''))
