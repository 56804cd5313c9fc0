/*
 * Keeps the staff records of the companies in the bonded zone and decides who may act there.
 * `bondedCaller` turns the signed-in user into a staff record by phone number, and the handlers
 * that manage staff start with it to fix the caller's role and company. The parks of a person are
 * stored as a comma-separated `itemList` and expanded to `items` on reading. Staff who leave are
 * marked rather than removed, and most lookups go through `active` to skip them. The visitor and
 * vehicle filing resources build on the same caller check and park list.
 */
import * as api from '@/api/bondedCompanyEmployee'
import * as itemApi from '@/api/bondedItem'
import {
  collection,
  enterprises,
  mentions,
  numberOf,
  orNull,
  page,
  people,
  picturePath,
  refuse,
  resource,
  type Call,
} from '../kit'
import { tenant } from '../people'

type Employee = Omit<api.BondedEmployee, 'items'>

export const bondedItems = [
  { itemCode: 'A1', itemName: '综保区东园' },
  { itemCode: 'A2', itemName: '综保区西园' },
  { itemCode: 'A3', itemName: '保税物流园' },
]

/** A company's departments. Their ids are numbers here, while the staff records hold the same ids as text. */
const departmentsOf = (companyId: string) =>
  ['关务部', '仓储部', '生产部', '生产技术部', '行政部'].map((name, index) => ({
    sysId: (numberOf(companyId) % 1000) * 10 + index,
    name,
  }))

/**
 * `department` is a position in the list of `departmentsOf`, so 1 means 仓储部. The defaults give
 * access to A1 and A2 with A1 as the main park.
 */
const employee = (
  who: { name: string; phone: string; sex?: number },
  company: { id: string; name: string },
  userType: string,
  department = 0,
) => ({
  companyId: company.id,
  companyName: company.name,
  ...bondedItems[0],
  itemList: 'A1,A2',
  trueName: who.name,
  telephone: who.phone,
  userName: who.phone,
  userCode: `BX${who.phone.slice(-4)}`,
  userType,
  userStatus: '0',
  sex: String(who.sex ?? 1),
  identityCode: null,
  email: null,
  note: null,
  deptId: String(departmentsOf(company.id)[department].sysId),
  deptName: departmentsOf(company.id)[department].name,
  userImage: picturePath(who.name, 'face'),
})

/**
 * Three people share the name 王磊 in different companies, so a search by name alone can return
 * several hosts. Other rows cover a person without parks, one who has left, and a department that
 * is not in the company's list.
 */
const employees = collection<Employee>('bonded-employee', () => [
  employee(people.lin, enterprises.yungu, '1'),
  { ...employee(people.chen, enterprises.yungu, '0', 3), itemList: 'A1' },
  { ...employee(people.jiang, enterprises.shanlan, '1'), itemList: null },
  { ...employee(people.zhou, tenant, '2', 4), itemList: 'A1,A2,A3' },
  { ...employee(people.he, enterprises.qinghe, '0'), userStatus: '1' },
  employee({ name: '王磊', phone: '13900139011' }, enterprises.yungu, '0', 1),
  employee({ name: '王磊', phone: '13900139012' }, enterprises.shanlan, '0', 2),
  employee({ name: '王磊', phone: '13900139013' }, enterprises.qinghe, '0', 1),
  {
    ...employee({ name: '唐雨晴', phone: '0755-86271100', sex: 2 }, enterprises.yungu, '0'),
    deptId: null,
    deptName: '驻场质检组',
    note: '每周二、四驻场',
  },
  {
    ...employee({ name: '罗建国', phone: '13900139015' }, enterprises.yungu, '0', 1),
    sex: null,
    userImage: null,
  },
])

/**
 * Splitting first makes codes match as a whole. 'A1,A2' gives the first two parks, and a null list
 * gives none. The results are the objects of `bondedItems` themselves, which lets callers compare
 * parks with `includes`.
 */
const itemsOf = ({ itemList }: Pick<Employee, 'itemList'>) =>
  bondedItems.filter(({ itemCode }) => itemList?.split(',').includes(itemCode))
const withItems = (row: Employee) => ({ ...row, items: itemsOf(row) })
const active = () => employees.where({ userStatus: '0' })

/**
 * The caller's staff record. Refuses callers who do not work in the zone. With `userTypes`, only staff of these types
 * pass: 0 ordinary staff, 1 a company's manager, 2 the zone's operations staff.
 */
export function bondedCaller({ me }: Pick<Call, 'me'>, ...userTypes: ('0' | '1' | '2')[]) {
  // The phone number is the only link between an account and a staff record, which is why
  // `saveByApp` refuses a number that an active record already uses.
  const caller = active().find(({ telephone }) => telephone === me.phone)
  if (!caller || (userTypes.length && !userTypes.some(type => type === caller.userType))) {
    refuse('暂无权限,请联系管理员')
  }
  return withItems(caller)
}

export const hostsIn = (itemCode: string) =>
  active().filter(row => itemsOf(row).some(item => item.itemCode === itemCode))

/**
 * Limits managers to active staff of their own company, even when they send a valid id from
 * elsewhere.
 */
function colleague(caller: Employee, id: string) {
  const row = employees.get(id)
  if (row.companyId !== caller.companyId || row.userStatus !== '0') refuse('该人员不在本企业')
  return row
}

/**
 * A department id that is not one of the company's becomes null while the name is kept, so a
 * department can be given as free text. Other optional fields turn from empty to null.
 */
function staffFields(input: api.StaffForm, companyId: string) {
  if (!input.trueName || !input.itemList) refuse('请填写姓名和所属园区')
  if (!input.userImage) refuse('请上传人脸照片')
  return {
    trueName: input.trueName,
    userType: input.userType,
    sex: input.sex,
    itemList: input.itemList,
    userImage: input.userImage,
    identityCode: input.identityCode || null,
    email: input.email || null,
    note: input.note || null,
    deptId: departmentsOf(companyId).some(({ sysId }) => String(sysId) === input.deptId) ? input.deptId : null,
    deptName: input.deptName || null,
  }
}

resource(itemApi, { getItemOptionList: () => bondedItems })

resource(api, {
  findByConsumer: ({ me }) => {
    // Does not go through `active`, so people who have left can still see their record.
    const [latest] = employees.where({ telephone: me.phone })
    return latest ? withItems(latest) : null
  },
  findListByItem: ({ input }) => {
    // The name must match exactly; the phone number is optional and separates people of the same
    // name.
    const hosts = hostsIn(input.itemCode)
      .filter(row => row.trueName === input.userName && (!input.telephone || row.telephone === input.telephone))
      .map(({ id, telephone }) => ({ id, telephone }))
    return { list: orNull(hosts), total: hosts.length }
  },
  companyDepartOptionList: call => departmentsOf(bondedCaller(call).companyId),
  findPageList: call => {
    const { companyId } = bondedCaller(call, '1', '2')
    const found = active().filter(
      row => row.companyId === companyId && mentions(call.text('keyword'), row.trueName, row.telephone),
    )
    return page(found.map(withItems), call.input)
  },
  saveByApp: call => {
    const { id, telephone } = call.input
    const caller = bondedCaller(call, '1', '2')
    const { companyId, companyName, itemCode, itemName } = caller
    const row = id ? colleague(caller, id) : undefined
    const fields = staffFields(call.input, companyId)
    // Nobody can be promoted here. A new record has no `row` and must be type '0', while an
    // existing manager may be saved again with the type unchanged.
    if (fields.userType !== '0' && fields.userType !== row?.userType) refuse('只能登记普通人员')
    // Parks the person already has are allowed too, so a manager with fewer parks can still save
    // the record. If the manager has A1 and the person A2, 'A1,A2' passes and 'A1,A3' is refused.
    const known = [...caller.items, ...(row ? itemsOf(row) : [])]
    if (itemsOf(fields).some(item => !known.includes(item))) refuse('没有该园区的管理权限')
    // An edit leaves phone number, account and company untouched; the check for a taken number
    // concerns new records only.
    if (row) return void Object.assign(row, fields)
    if (active().some(other => other.telephone === telephone)) refuse('该手机号已登记')
    const account = { telephone, userName: telephone, userCode: telephone, userStatus: '0' }
    employees.add({ ...fields, ...account, companyId, companyName, itemCode, itemName })
  },
  leaveOffice: call => {
    const caller = bondedCaller(call, '1', '2')
    const row = colleague(caller, call.input.userId)
    if (row.id === caller.id) refuse('不能撤销本人')
    // From here on `bondedCaller` refuses this person, `hostsIn` no longer offers them as a host,
    // and their phone number can be registered again.
    row.userStatus = '1'
  },
})
