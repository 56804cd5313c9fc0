/**
 * The filters of the asset list that take several names. Each key is the last part of the path of the page on which the
 * user ticks the names.
 */
export const nameLists = {
  'select-department': {
    title: '所属组织',
    filter: 'fromDepartmentNames',
    find: 'findDepartmentList',
    answer: 'selectDepartment',
    unit: '个组织',
  },
  'select-duty': { title: '管理员', filter: 'dutyNames', find: 'findDutyList', answer: 'selectDuty', unit: '人' },
  'select-use-department': {
    title: '使用组织',
    filter: 'useDepartmentNames',
    find: 'findUseDepartmentList',
    answer: 'selectUseDepartment',
    unit: '个组织',
  },
} as const

export type NameList = keyof typeof nameLists

export const ticked = (names: string[]) => names.map(name => ({ name, checked: true }))
