import type { BondedEmployee, Department, StaffForm } from '@/api/bondedCompanyEmployee'
import { codeTable } from '@/common/codeTable'

export const staffType = codeTable({ 0: ['普通人员', 'gold'], 1: ['管理人员', 'gold'], 2: ['运营人员', 'gold'] })

export const blankStaff = (): StaffForm => ({
  trueName: '',
  telephone: '',
  userType: '0',
  sex: '1',
  identityCode: '',
  deptId: '',
  fileLength: 0,
  imageUrl: '',
})

/**
 * The form to send for a new staff member. The company and the park in `itemCode` are those of `caller`, the user who
 * adds the member. The member's own parks are in `itemList`, which the form already holds.
 */
export const addedStaff = (form: StaffForm, caller: Partial<BondedEmployee>): StaffForm => ({
  ...form,
  userName: form.telephone,
  userCode: form.telephone,
  companyId: caller.companyId,
  companyName: caller.companyName,
  itemCode: caller.itemCode,
  itemName: caller.itemName,
  qrPay: '1',
  isLimit: '1',
  userStatus: '0',
  isSync: 0,
  fromType: 1,
})

/**
 * The form to send for a changed staff member. If the user has typed a department that is not in the list, `deptId`
 * holds this text instead of an id. It is then sent empty, and only `deptName` names the department.
 */
export function changedStaff(form: StaffForm, record: Pick<BondedEmployee, 'deptId'>, departments: Department[]) {
  const isReal = form.deptId === record.deptId || departments.some(({ sysId }) => String(sysId) === form.deptId)
  return { ...form, deptId: (isReal && form.deptId) || '' }
}
