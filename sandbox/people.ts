import { idOf } from './kit/ids'

/** The people, enterprises and areas to which sample records refer. */

export const commonPassword = 'Park@2026'
export const defaultPassword = '123456'

/** Roles in the park, with their titles. What somebody may do in an enterprise depends on their membership instead. */
export const parkRoles = {
  activityManager: '活动管理员',
  clubManager: '职工之家管理员',
  meetingApprover: '会议室审核人',
  parkAdmin: '公园场馆管理员',
  housingKeeper: '人才房管理员',
}
export type ParkRole = keyof typeof parkRoles

export interface SamplePerson {
  id: string
  name: string
  phone: string
  about: string
  roles?: ParkRole[]
  password?: string
  job?: string
  sex?: number
  nickName?: string
  mail?: string
}

const person = (name: string, phone: string, about: string, rest: Partial<SamplePerson> = {}): SamplePerson => ({
  id: idOf(name),
  name,
  phone,
  about,
  ...rest,
})

const allRoles = Object.keys(parkRoles) as ParkRole[]

/**
 * The people whose accounts can be used to try the app. `about` tells what can be tried with each account; `npm start`
 * prints it.
 */
export const people = {
  lin: person('林可', '13800138001', '什么都能试：管理两家企业，各类审批与核销，保税区企业管理人员', {
    roles: allRoles,
    job: '产品经理',
    sex: 2,
    nickName: '林可',
    mail: 'linke@yungu.example',
  }),
  chen: person('陈屿', '13800138002', '普通员工，申请由林可审批；租有公寓和人才房，保税区普通人员', {
    job: '前端工程师',
    sex: 1,
    nickName: '小屿',
  }),
  su: person('苏禾', '13800138003', '访客，从未认证', { sex: 2, nickName: '禾苗' }),
  he: person('何小满', '13800138004', '密码强度较弱，已从保税区离职', { password: 'abc12345', sex: 2 }),
  fang: person('方圆', '13800138005', '仍是默认密码', { password: defaultPassword, sex: 1 }),
  jiang: person('江一帆', '13800138006', '另一家企业的管理员，无审批权；人才房待申报，保税区固废回收方', {
    job: '设计师',
    sex: 1,
    nickName: '一帆',
  }),
  zhou: person('周岚', '13800138007', '园区运营：会议室审核，活动与场馆核销，保税区运营人员', {
    roles: allRoles,
    job: '运营主管',
    sex: 2,
  }),
}

/** The phone numbers of all people with this role, joined by ",": the form in which records store their managers. */
export const phonesOf = (role: ParkRole) =>
  Object.values(people)
    .filter(({ roles }) => roles?.includes(role))
    .map(({ phone }) => phone)
    .join()

export const enterprises = {
  yungu: { id: idOf('云谷智能科技'), name: '云谷智能科技' },
  shanlan: { id: idOf('山岚设计'), name: '山岚设计' },
  qinghe: { id: idOf('青禾生物'), name: '青禾生物' },
  moxi: { id: idOf('墨溪文化'), name: '墨溪文化' },
}

/**
 * The employees who own sample records, such as leases and requests for goods. Each has an enterprise and a department.
 */
export const staff = {
  lin: { ...people.lin, enterprise: enterprises.yungu, department: '产品部' },
  chen: { ...people.chen, enterprise: enterprises.yungu, department: '研发部' },
  jiang: { ...people.jiang, enterprise: enterprises.shanlan, department: '设计部' },
}
export type StaffName = keyof typeof staff

/** The identity card numbers with which these people bind their apartments and talent rooms. */
export const idCards = { lin: '440402199306180027', chen: '440402199511020013', jiang: '440402199004090035' }

export const areaIds = {
  /** This area has the classic home, the home of version 2.0. */
  yungu: idOf('云谷园区'),
  /** This area has the portal, the home of version 3.0. */
  xincheng: idOf('云谷新城'),
  /** The record of this area has no `appStyle`, so the app shows the classic home. */
  hupan: idOf('湖畔创意园'),
}

/**
 * The areas where most of the people are employed. Some samples, such as posts and venue reservations, exist in both.
 */
export const mainAreas = [areaIds.yungu, areaIds.xincheng]

/**
 * The code of the area `xincheng`. It must equal the default of `defaultAreaCode` in src/settings.ts: new users start
 * in that area, and only there does the app request the portal's menus.
 */
export const portalAreaCode = '7412003149286989825'

export const tenant = { id: idOf('云谷园区运营'), name: '云谷园区运营' }

export const departmentIdOf = (enterpriseId: string, name: string | null) => idOf(`${enterpriseId}/${name}`)
