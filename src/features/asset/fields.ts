/*
 * Describes how each input of an asset form is presented and filled in. Small builders hold the
 * settings that several inputs share, a table keyed by the properties of the draft applies them,
 * and a lookup hands out single entries. The empty draft starts with price 0 and amount 1, the
 * same values as the presets in the table.
 */
import type { AssetDraft } from '@/api/fixedAsset'
import { typedYuan } from '@/common/typed'

interface Field {
  label: string
  /**
   * How the user picks the value: `name` from a list of names, `status` from the asset statuses, `date` in a calendar.
   * Unset: the user types the value.
   */
  picked?: 'name' | 'status' | 'date'
  isRequired?: boolean
  maxlength?: number
  placeholder?: string
  type?: 'number' | 'digit'
  /** The value that the field gets back if the user leaves it empty. */
  preset?: number
  formatter?: (typed: string) => string
}

const text = (label: string, maxlength = 30): Field => ({ label, maxlength, placeholder: `请输入${label}` })
const requiredText = (label: string, maxlength?: number): Field => ({ ...text(label, maxlength), isRequired: true })
const picked = (label: string, kind: Field['picked'] = 'name'): Field => ({
  label,
  picked: kind,
  isRequired: true,
  placeholder: `请选择${label}`,
})
const months = (label: string): Field => ({ label, maxlength: 10, placeholder: '请输入数字', type: 'number' })
const money = (label: string): Field => ({ label, maxlength: 15, placeholder: '请输入金额', type: 'number' })

/**
 * `satisfies` checks the keys against `AssetDraft` but keeps the exact ones, from which
 * `FieldName` is derived; a type annotation would widen it to the whole draft. Settings written
 * after a spread win, so `purchaseDate` shows its own placeholder instead of 请选择购买日期.
 */
const assetFields = {
  code: requiredText('资产编号'),
  name: requiredText('资产名称', 100),
  type: picked('资产分类'),
  fromDepartmentName: picked('所属组织'),
  statusName: picked('状态', 'status'),
  useDepartmentName: picked('使用组织'),
  userName: text('使用人'),
  dutyName: picked('管理员'),
  location: requiredText('位置', 100),
  resource: requiredText('资产来源'),
  model: text('规格型号'),
  brand: text('品牌'),
  unit: text('计量单位'),
  price: { ...money('单价(元)'), preset: 0, formatter: typedYuan },
  amount: { ...requiredText('数量', 10), type: 'digit', preset: 1 },
  purchaseDate: { ...picked('购买日期', 'date'), placeholder: '请选择日期' },
  supplier: text('供应商'),
  preTime: months('使用期限(月)'),
  depreciateTime: months('已折旧期限(月)'),
  depreciateAmount: money('累计折旧值'),
  preAmount: money('预计净残值'),
  remainAmount: money('净值'),
  subAmount: money('减值准备'),
  netAmount: money('净额'),
} satisfies Partial<Record<keyof AssetDraft, Field>>

export type FieldName = keyof typeof assetFields
/**
 * The declared return type lets callers read optional properties, such as `preset`, that many
 * entries lack.
 */
export const fieldOf = (name: FieldName): Field => assetFields[name]

/**
 * Builds a new object on each call, because a form writes into its draft. A shared constant would
 * carry the input of one form into the next.
 */
export const blankAsset = (): AssetDraft => ({
  code: '',
  name: '',
  type: '',
  fromDepartmentName: '',
  status: '',
  statusName: '',
  userName: '',
  useDepartmentName: '',
  dutyName: '',
  location: '',
  resource: '',
  model: '',
  brand: '',
  unit: '',
  price: 0,
  amount: 1,
  purchaseDate: '',
  supplier: '',
  note: '',
  preTime: '',
  depreciateTime: '',
  depreciateAmount: '',
  preAmount: '',
  remainAmount: '',
  subAmount: '',
  netAmount: '',
  imageUrl: '',
})
