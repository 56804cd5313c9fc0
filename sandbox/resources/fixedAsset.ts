/*
 * Runs two asset registers, one for enterprises and one for talent housing, with the same set of
 * operations. A `Register` holds what differs: the rows, who may manage them, the organisations
 * and types on offer and the highest status. `operationsOf` turns it into handlers, and both the
 * lists and the changes go through `keptBy`, so the right to see an asset in the list and the
 * right to change it stay the same. Only `findById` is written separately, because it also answers
 * callers who do not manage the asset.
 */
import * as fixedAsset from '@/api/fixedAsset'
import * as talentFixedAsset from '@/api/talentFixedAsset'
import {
  collection,
  departmentIdOf,
  enterprises,
  hasRole,
  idOf,
  mentions,
  menuEntry,
  orNull,
  page,
  refuse,
  requireRole,
  resource,
  sampleCode,
  type Call,
} from '../kit'
import type { Collection } from '../kit/store'
import {
  furnishings,
  housingOrganisations,
  officeAssets,
  ownOrganisations,
  storedFurnishings,
  typesOf,
  type Asset,
} from './fixedAssetSamples'

export const assets = collection<Asset>('fixed-asset', () => [
  ...officeAssets(enterprises.yungu, 'YG', 168),
  ...officeAssets(enterprises.shanlan, 'SL', 14),
])

/**
 * The first group stands in a room and has its `roomId`; the stored pieces have none.
 */
export const talentAssets = collection<Asset>('talent-asset', () => [
  ...furnishings(idOf('talent-room/show'), '人才公寓 1 栋样板间'),
  ...storedFurnishings(),
])

interface Register {
  records: Collection<Asset>
  /**
   * The assets that the caller may list and change. `enterpriseId` chooses the enterprise, by default the caller's
   * first one in the area; the register of talent housing ignores it. Refuses callers who do not manage the register.
   */
  keptBy: (call: Call, enterpriseId?: string | null) => Asset[]
  organisations: (call: Call, enterpriseId?: string) => string[]
  types: string[]
  /**
   * The highest status that a draft may have. Statuses count up from 0, so 3 allows four of them
   * and 2 allows three.
   */
  lastStatus: number
}

const enterpriseRegister: Register = {
  records: assets,
  keptBy(call, wanted) {
    // An empty or null id becomes undefined, which leaves the choice of the enterprise to
    // `member`.
    const { enterpriseId, isAuthority, departmentId } = call.member(wanted || undefined)
    requireRole(call, 'manager', enterpriseId)
    // With `isAuthority` 1 the caller keeps the assets of the whole enterprise, otherwise only
    // those of the caller's own department.
    return assets.where({ enterpriseId }).filter(asset => isAuthority === 1 || asset.departmentId === departmentId)
  },
  organisations(call, wanted) {
    const { enterpriseId, departmentName } = call.member(wanted)
    // The caller's department may already be in the list; `distinct` later removes the repetition.
    return [...(ownOrganisations[enterpriseId] ?? []), departmentName]
  },
  types: typesOf.office,
  lastStatus: 3,
}

const talentRegister: Register = {
  records: talentAssets,
  keptBy(call) {
    requireRole(call, 'housingKeeper')
    return talentAssets.rows
  },
  organisations: () => housingOrganisations,
  types: typesOf.housing,
  lastStatus: 2,
}

const searched = [
  'code',
  'name',
  'fromDepartmentName',
  'useDepartmentName',
  'userName',
  'dutyName',
  'supplier',
  'location',
  'note',
] as const
/**
 * A draft is refused if any of these is missing or empty.
 */
const required = ['code', 'name', 'type', 'fromDepartmentName', 'dutyName', 'location'] as const

/**
 * An empty or missing list of names means no restriction. With a list, an asset without a name
 * does not match unless the list holds an empty name.
 */
const isAmong = (name: string | null, names: string[] = []) => !names.length || names.includes(name ?? '')

/**
 * The keyword needs to occur in just one of the searched fields, but all the other conditions must
 * hold together. Status is tested by its type because 0 is a real status to filter by. Dates are
 * compared as text, and a missing purchase date counts as empty text: it fails any start date but
 * passes any end date.
 */
const matches = (asset: Asset, filter: fixedAsset.AssetFilter) =>
  searched.some(field => mentions(filter.keyword, asset[field])) &&
  mentions(filter.userName, asset.userName) &&
  mentions(filter.location, asset.location) &&
  (typeof filter.status !== 'number' || asset.status === filter.status) &&
  (!filter.type || asset.type === filter.type) &&
  (!filter.startTime || (asset.purchaseDate ?? '') >= filter.startTime) &&
  (!filter.endTime || (asset.purchaseDate ?? '') <= filter.endTime) &&
  isAmong(asset.fromDepartmentName, filter.fromDepartmentNames) &&
  isAmong(asset.dutyName, filter.dutyNames) &&
  isAmong(asset.useDepartmentName, filter.useDepartmentNames)

const distinct = (names: (string | null)[]) => orNull([...new Set(names.filter(name => name !== null))])

type With<Input> = Call & { input: Input }

function operationsOf({ records, keptBy, organisations, types, lastStatus }: Register) {
  // Finds the stored asset itself, not a copy: `includes` compares by identity, and `change`
  // writes straight into the result. The call to `keptBy` also makes the role check.
  const keptAsset = (call: Call, id: unknown) => {
    const asset = records.get(id)
    return keptBy(call, asset.enterpriseId).includes(asset) ? asset : refuse('只能修改本部门的资产')
  }

  // Validates a draft and returns the fields to store. Status may arrive as text: '2' becomes 2,
  // while a missing one becomes NaN, fails both comparisons and is refused. A code must be unique
  // within its enterprise only, and the asset being edited is left out of that search, or it could
  // not be saved with its own code. The enterprise comes from the argument, not from the input,
  // and the department id follows from the department's name.
  function checked({ me, input }: With<fixedAsset.AssetDraft>, enterpriseId: string) {
    const status = parseInt(String(input.status))
    if (required.some(field => !input[field]) || !(status >= 0 && status <= lastStatus)) refuse('资产信息不完整')
    const isTaken = records.rows.some(
      other => other.id !== input.id && other.code === input.code && other.enterpriseId === enterpriseId,
    )
    if (isTaken) refuse('资产编号已存在')
    return {
      ...input,
      status,
      price: Number(input.price),
      amount: Number(input.amount),
      enterpriseId,
      departmentId: departmentIdOf(enterpriseId, input.fromDepartmentName),
      operateName: me.realName,
    }
  }

  function change(call: With<fixedAsset.AssetDraft>) {
    const asset = keptAsset(call, call.input.id)
    // The asset's own enterprise is passed on, so an edit cannot move it to another one. A new
    // `fromDepartmentName` does move it to another department, which may put it out of the
    // caller's reach.
    Object.assign(asset, checked(call, asset.enterpriseId ?? ''))
  }

  const departments = (call: With<fixedAsset.AssetOwner>) => distinct(organisations(call, call.input.enterpriseId))

  return {
    findTypeList: () => distinct(types),
    findDepartmentList: departments,
    findUseDepartmentList: departments,
    // The caller's name comes first, so the list has an entry even when the register holds no
    // assets.
    findDutyList: (call: With<fixedAsset.AssetOwner>) =>
      distinct([call.me.realName, ...keptBy(call, call.input.enterpriseId).map(({ dutyName }) => dutyName)]),
    findPageList: (call: With<fixedAsset.AssetQuery>) =>
      page(
        keptBy(call, call.input.enterpriseId).filter(asset => matches(asset, call.input)),
        call.input,
      ),
    save: (call: With<fixedAsset.AssetDraft>) => {
      if (call.input.id) return change(call)
      const { enterpriseId, enterpriseName } = call.member(call.input.enterpriseId || undefined)
      // Called only to refuse callers who do not manage the register; the returned list is not
      // needed.
      keptBy(call, enterpriseId)
      records.add({ ...checked(call, enterpriseId), enterpriseName })
    },
    move: change,
  }
}

/**
 * Empties all fields but the ids of the asset, its enterprise and its department. The app needs only these ids to find
 * out that the user does not manage the asset, and then turns the user away.
 */
const ownerOnly = ({ id, enterpriseId, departmentId, ...rest }: Asset) => ({
  ...rest,
  ...Object.fromEntries(Object.keys(rest).map(field => [field, null])),
  id,
  enterpriseId,
  departmentId,
})

resource(fixedAsset, {
  ...operationsOf(enterpriseRegister),
  findById: call => {
    const asset = assets.find(call.id) ?? refuse('资产不存在')
    // Only the role in the enterprise counts here, so a manager can read an asset of another
    // department without being able to change it.
    return hasRole(call, 'manager', asset.enterpriseId ?? '') ? asset : ownerOnly(asset)
  },
})

resource(talentFixedAsset, {
  ...operationsOf(talentRegister),
  findById: call => {
    // Unlike the enterprise register, an unknown id is not refused here but gives an empty result.
    const asset = talentAssets.find(call.id)
    return asset && (hasRole(call, 'housingKeeper') ? asset : ownerOnly(asset))
  },
})

sampleCode('人才房资产标签', '贴在家具上，人才房管理员', () => `666-${idOf('talent-asset/0')}`)

// The menu also grants a right: whoever has an entry for a register's print page may print its labels.
menuEntry(
  {
    parent: 'enterprise-home',
    text: '标签打印',
    icon: 'printer',
    pagePath: '/pages/enterprise/asset-manage/print',
    for: 'approver',
  },
  {
    parent: 'enterprise-home',
    text: '人才房标签',
    icon: 'printer',
    pagePath: '/pages/service/talent-asset/print',
    for: 'housingKeeper',
  },
)
