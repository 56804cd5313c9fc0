import type { ItemShareInfo } from '@/api/itemShareInfo'
import type { ItemUserInfo } from '@/api/itemUserInfo'
import type { Application, ItemFields } from '@/api/settleInApplyApi'

type BaseInfo = ItemFields & { id?: string }

/** The application to move into an incubator, which the user fills in step by step. */
export interface Draft {
  baseInfo: BaseInfo
  /** The base information as the backend sent it. Compared with `baseInfo`, it shows what the user has typed. */
  loadedInfo: BaseInfo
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

export const blankDraft = (): Draft => ({
  baseInfo: { ...blank },
  loadedInfo: blank,
  memberList: [],
  shareholderList: [],
})

const typedInfo = ({ baseInfo, loadedInfo }: Draft) =>
  Object.entries(baseInfo).filter(
    ([field, value]) =>
      (field === 'wxNum' || field in blank) &&
      field !== 'url' &&
      field !== 'fileLength' &&
      value !== loadedInfo[field as keyof BaseInfo],
  )

const entriesOf = <Entry extends { id?: string }>(stored: Entry[] | null | undefined, held: Entry[]) =>
  stored?.length ? stored : held.filter(({ id }) => !id)

/**
 * The draft for the incubator that the user has just chosen: what the backend has stored for it, or else what the user
 * has typed. Data loaded for the incubator chosen before are dropped.
 */
export function refreshData(draft: Draft, stored: Application | null): Draft {
  const loaded = Object.entries(stored?.itemInfo ?? {})
  return {
    baseInfo: { ...blank, ...Object.fromEntries([...typedInfo(draft), ...loaded]) },
    loadedInfo: { ...blank, ...Object.fromEntries(loaded) },
    memberList: entriesOf(stored?.itemUserInfo, draft.memberList),
    shareholderList: entriesOf(stored?.itemShareInfo, draft.shareholderList),
  }
}
