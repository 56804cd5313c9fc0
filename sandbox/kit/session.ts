/*
 * Keeps the people, sessions, areas and enterprise memberships of the sandbox in four collections,
 * three of them filled from the samples in `people`. `signIn` stores a session and hands out its
 * token; `signedIn` turns the token of a later request back into a person. `certifiedIn` then
 * finds that person's memberships in one area, on which `Call.member` and the enterprise roles of
 * `hasRole` build. The links between records are plain ids: a session and a membership both hold a
 * `personId`.
 */
import { createHash, randomUUID } from 'node:crypto'
import type { AreaInfo, EnterpriseInfo, UserInfo } from '@/api/types'
import {
  areaIds,
  commonPassword,
  defaultPassword,
  enterprises,
  mainAreas,
  people,
  portalAreaCode,
  tenant,
} from '../people'
import { refuse } from './answers'
import { idOf } from './ids'
import { picture, picturePath } from './pictures'
import { collection, type New } from './store'
import { at, now } from './time'

export interface Person extends UserInfo {
  /** The MD5 digest of the password. The password itself is never stored. */
  digest: string
  /**
   * Kept as a flag because a digest cannot show how strong the password was. `signIn` reports it
   * as `isWeekPWD`.
   */
  isWeak: boolean
}

interface Session {
  id: string
  token: string
  /**
   * The `id` of the person, not the `userId`, which is a different value.
   */
  personId: string
  since: string
}

/** A person's request to join an enterprise. Once it is approved, the same record is the membership. */
export interface Membership extends EnterpriseInfo {
  personId: string
  /**
   * A membership counts in this one area only, so a person certified in two areas has two records.
   */
  areaId: string
  createTime: string
  /**
   * True for a request for the service certification (服务认证), which users can request besides the ordinary one. It makes
   * nobody a member of the enterprise, even when approved.
   */
  isService?: boolean
}

const md5 = (text: string) => createHash('md5').update(text).digest('hex')

/**
 * Expects a finished digest, not the password. `userId` starts empty and the phone number doubles
 * as `userName`.
 */
export const newPerson = (name: string, phone: string, digest: string): New<Person> => ({
  userId: '',
  userName: phone,
  phone,
  nickName: name,
  realName: name,
  headPortrait: '',
  mail: '',
  birthday: '',
  sex: 3,
  job: '',
  note: '',
  userType: '1',
  userCode: '',
  userStatus: 0,
  digest,
  isWeak: false,
})

/**
 * The ids come from the samples because `hasRole` and the memberships below compare with them. A
 * `userName` ends in the last four digits of the phone: 0123 gives "yg0123".
 */
export const persons = collection<Person>('person', () =>
  Object.values(people).map(sample => ({
    ...newPerson(sample.name, sample.phone, md5(sample.password ?? commonPassword)),
    id: sample.id,
    userId: idOf(`account/${sample.phone}`),
    userName: `yg${sample.phone.slice(-4)}`,
    nickName: sample.nickName ?? sample.name,
    headPortrait: picture(sample.name, 'face'),
    mail: sample.mail ?? '',
    birthday: '1994-05-18',
    sex: sample.sex ?? 3,
    job: sample.job ?? '',
    isWeak: sample === people.he,
  })),
)

export const sessions = collection<Session>('session')

/**
 * The order of the rows matters: `Call.area` falls back on `areas.rows[0]`.
 */
export const areas = collection<AreaInfo>('area', () => {
  // `rest` comes last so that it can replace a default such as `areaCode`. The id must end in two
  // digits: they vary the picture, while other characters would be taken for the name of a
  // drawing.
  const area = (id: string, areaName: string, rest: Partial<AreaInfo>) =>
    ({
      id,
      areaName,
      areaCode: id,
      tenantId: tenant.id,
      tenantName: tenant.name,
      visitorType: 0,
      talentAreaId: idOf('talent-area/0'),
      areaImg: picture(`office-building deciduous-tree ${id.slice(-2)}`, 'banner'),
      ...rest,
    }) as AreaInfo
  return [
    area(areaIds.yungu, '云谷园区', { appStyle: 0 }),
    area(areaIds.xincheng, '云谷新城', { appStyle: 1, visitorType: 1, areaCode: portalAreaCode }),
    area(areaIds.hupan, '湖畔创意园', { visitorType: 1 }),
  ]
})

/**
 * Fields that a membership copies from its enterprise: the code of the enterprise's door system for visitors, the code
 * of a gate in that system, and the enterprise's credit code.
 */
export const fromEnterprise = (enterpriseId: string) => {
  const hasDoorSystem = enterpriseId === enterprises.yungu.id
  return {
    visitorVendorCode: hasDoorSystem ? 'YG-DOOR' : '',
    visitorDeviceCode: hasDoorSystem ? 'YG-GATE-3' : '',
    creditCode: '91440300MA5EXAMPLE',
  }
}

export const memberships = collection<Membership>('membership', () => {
  // Gives one record for each area in `inAreas`. `rest` overrides the defaults, including the
  // fields from `fromEnterprise`.
  const member = (
    who: { id: string; name: string; job?: string },
    where: { id: string; name: string },
    rest: Partial<Membership> = {},
    inAreas = mainAreas,
  ) =>
    inAreas.map((areaId): New<Membership> => ({
      personId: who.id,
      areaId,
      enterpriseId: where.id,
      enterpriseName: where.name,
      certifiedStatus: 1,
      realName: who.name,
      departmentId: '',
      departmentName: '产品部',
      jobTitle: who.job ?? '',
      isManager: 0,
      isAuthority: 0,
      userImage: picturePath(who.name, 'face'),
      createTime: at(-200, '10:12'),
      ...fromEnterprise(where.id),
      ...rest,
    }))
  return [
    ...member(people.lin, enterprises.yungu, {
      departmentId: idOf(`${enterprises.yungu.id}/产品部`),
      isManager: 1,
      isAuthority: 1,
    }),
    ...member(people.lin, enterprises.shanlan, { departmentName: '顾问组', isManager: 1, isAuthority: 1 }),
    ...member(people.chen, enterprises.yungu, {
      departmentId: idOf(`${enterprises.yungu.id}/研发部`),
      departmentName: '研发部',
    }),
    ...member(people.jiang, enterprises.shanlan, {
      departmentId: idOf(`${enterprises.shanlan.id}/设计部`),
      departmentName: '设计部',
      isManager: 1,
    }),
    ...member(people.he, enterprises.qinghe, { departmentName: '实验室' }),
    ...member(people.zhou, enterprises.moxi, { departmentName: '行政部' }, Object.values(areaIds)),
    ...member(people.lin, enterprises.moxi, { departmentName: '顾问组' }, [areaIds.hupan]),
  ]
})

const hasDefaultPassword = (person: Person) => person.digest === md5(defaultPassword)

/**
 * Checks no password, so call it only once the person has proved who they are. Earlier sessions
 * stay valid. The `userId` in the answer is a digest of `person.id`, not the person's own
 * `userId`.
 */
export function signIn(person: Person) {
  const { token } = sessions.add({ token: randomUUID().replaceAll('-', ''), personId: person.id, since: now() })
  return {
    token,
    userId: md5(person.id),
    defaultPWD: hasDefaultPassword(person) ? '1' : '0',
    isWeekPWD: person.isWeak ? '1' : '0',
  }
}

export function signedIn(token: string | null): Person {
  // A null or empty token skips the search and ends in the 401, as does a session whose person is
  // not found.
  const session = token && sessions.rows.find(row => row.token === token)
  return (session && persons.find(session.personId)) || refuse('登录过期，请重新登录', 401)
}

/**
 * Any further field of `Person` that must not reach the app has to be taken out here as well,
 * since `info` passes on all the rest.
 */
export const userInfo = ({ digest: _digest, isWeak: _isWeak, ...info }: Person): UserInfo => info

/** The person's approved memberships in enterprises of an area. */
export const certifiedIn = (person: Person, area: AreaInfo) =>
  memberships.where({ personId: person.id, areaId: area.id, certifiedStatus: 1 }).filter(row => !row.isService)
