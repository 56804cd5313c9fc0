import type { ItemShareInfo } from '@/api/itemShareInfo'
import type { ItemUserInfo } from '@/api/itemUserInfo'
import type { Application, ItemFields } from '@/api/settleInApplyApi'

/** An application as the wizard holds it. */
export interface Draft {
  baseInfo: ItemFields & { id?: string }
  memberList: ItemUserInfo[]
  shareholderList: ItemShareInfo[]
}

const blank: ItemFields = {
  itemName: '',
  contactUserName: '',
  contactUserPhone: '',
  chargeUserName: '',
  chargeUserPhone: '',
  spaceType: '',
  chargeUserLandline: '',
  establishTime: '',
  regCapital: '',
  paidCapital: '',
  regCapitalProp: '',
  annualRevenue: '',
  contactUserLandline: '',
  mail: '',
  qqNum: '',
  financingSituation: '',
  financingAmount: '',
  financingInstitution: '',
  industryType: '',
  enterpriseQualification: '',
  patent: '',
  softwareCopyright: '',
  eventLevel: '',
  award: '',
  applicationArea: '',
  spaceRequire: '',
  applicationTime: '',
  companyProfile: '',
  note: '',
  url: '',
  fileLength: 0,
}

export const blankDraft = (): Draft => ({ baseInfo: { ...blank }, memberList: [], shareholderList: [] })

const isTyped = (field: string) => field === 'wxNum' || (field in blank && field !== 'url' && field !== 'fileLength')

const entriesOf = <Entry extends { id?: string; itemId?: string }>(
  stored: Entry[] | null | undefined,
  held: Entry[],
) => (stored?.length ? stored : held.map(entry => ({ ...entry, id: undefined, itemId: undefined })))

/**
 * The draft for another incubator: what is stored there, laid over what was typed. Nothing that names the former
 * application comes along, or the next save would overwrite it.
 */
export function refreshData(draft: Draft, stored: Application | null): Draft {
  const typed = Object.entries(draft.baseInfo).filter(([field]) => isTyped(field))
  const loaded = Object.entries(stored?.itemInfo ?? {}).filter(([, value]) => value !== null)
  return {
    baseInfo: { ...blank, ...Object.fromEntries([...typed, ...loaded]) },
    memberList: entriesOf(stored?.itemUserInfo, draft.memberList),
    shareholderList: entriesOf(stored?.itemShareInfo, draft.shareholderList),
  }
}
