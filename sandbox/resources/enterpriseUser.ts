/*
 * Serves the enterprises a person can join, the requests to join them, and the user's own data
 * with the menus that follow from them. A request is a row in the shared `memberships`, which the
 * session reads too, so approving it by a step changes what `getUserAndMenus` returns next.
 * Requests for services are kept in the same collection, marked by `isService`, and handled apart
 * from the others.
 */
import * as api from '@/api/enterpriseUser'
import * as enterpriseTenantApi from '@/api/enterpriseTenant'
import * as enterpriseDepartmentApi from '@/api/enterpriseDepartment'
import {
  collection,
  departmentIdOf,
  enterprises,
  idOf,
  mentions,
  now,
  orNull,
  refuse,
  resource,
  statusStep,
  steps,
  type Call,
  type CallOf,
} from '../kit'
import { menusOf } from '../kit/menu'
import { areas, certifiedIn, fromEnterprise, memberships, userInfo } from '../kit/session'
import { portalAreaCode } from '../people'

interface Enterprise {
  id: string
  enterpriseName: string
  departments: string[]
}

/**
 * The enterprises of the kit keep their ids, and the others get one from their name. 暖石资本 has no
 * departments, which gives the form an empty list to deal with.
 */
const enterpriseRows = collection<Enterprise>('enterprise', () => [
  ...Object.values(enterprises).map(({ id, name }) => ({
    id,
    enterpriseName: name,
    departments: ['产品部', '研发部', '设计部', '行政部'],
  })),
  ...[
    '安澜律师事务所',
    '北辰新能源',
    'Cedar Coffee',
    '澄明眼科',
    '朵云童书',
    '飞鸟物流',
    '谷雨农业',
    '海图测绘',
    '简一家居',
    '九章算法',
    '蓝鲸保险',
    '木言建筑',
    '暖石资本',
    '齐物数据',
    '三棵树幼教',
    '拾光影像',
    '微澜医疗',
    '星野户外',
    '一诺财税',
    '知更传媒',
  ].map(name => ({
    id: idOf(name),
    enterpriseName: name,
    departments: name === '暖石资本' ? [] : ['综合部', '业务部'],
  })),
])

/**
 * Shared by `save` and `saveService`. Files a request with `certifiedStatus` 0 and without manager
 * or approver rights.
 */
function apply({ me, input }: CallOf<typeof api.save>, isService: boolean) {
  const enterprise = enterpriseRows.get(input.enterpriseId)
  const area = areas.get(input.areaId)
  // Looks for a request by the same person for the same area, enterprise and kind. A rejected one,
  // with status 2, does not count, so the person may apply again. `isService` can be absent from a
  // row, hence the `!!` before comparing.
  const earlier = memberships
    .where({ personId: me.id, areaId: area.id, enterpriseId: enterprise.id })
    .find(row => !!row.isService === isService && row.certifiedStatus !== 2)
  // Status 1 gives the message for an enterprise already joined, and 0 the one for a request still
  // waiting.
  if (earlier) refuse(earlier.certifiedStatus ? '已认证的企业,请不要重复认证.' : '已申请的企业,请不要重复申请.')
  // Searches only the departments of this enterprise. If the id is not among them, the request is
  // still filed, with both the id and the name of the department empty.
  const departmentName = enterprise.departments.find(name => departmentIdOf(enterprise.id, name) === input.departmentId)
  memberships.add({
    personId: me.id,
    areaId: area.id,
    enterpriseId: enterprise.id,
    enterpriseName: enterprise.enterpriseName,
    certifiedStatus: 0,
    realName: input.realName,
    departmentId: departmentName ? input.departmentId : '',
    departmentName: departmentName ?? '',
    jobTitle: input.jobTitle,
    isManager: 0,
    isAuthority: 0,
    userImage: input.userImage ?? '',
    createTime: now(),
    isService,
    ...fromEnterprise(enterprise.id),
  })
}

/**
 * Not limited to the current area, unlike `getUserAndMenus`: a person sees the requests they made
 * anywhere.
 */
const requestsOf = ({ me }: Call, isService: boolean) =>
  orNull(memberships.where({ personId: me.id }).filter(row => !!row.isService === isService))

resource(api, {
  getUserAndMenus: ({ me, area, host }) => {
    const places = memberships.where({ personId: me.id, areaId: area.id }).filter(place => !place.isService)
    const certified = certifiedIn(me, area)
    // One certified place is enough for `certifiedStatus` 1. Otherwise the first request decides:
    // 2 if it was rejected, and 0 if it is waiting or there is none. `enterpriseInfo` tells the
    // last two apart.
    return {
      userInfo: userInfo(me),
      menuList: menusOf(area.areaCode === portalAreaCode ? '3.0' : '2.0', { me, area, host }),
      certifiedStatus: certified.length ? 1 : (places[0]?.certifiedStatus ?? 0),
      isManager: certified.some(place => place.isManager) ? 1 : 0,
      enterpriseInfo: orNull(places),
    }
  },
  findAppAuthorityMenu: call => menusOf('enterprise', call, call.member().enterpriseId)[0].children,
  authenticate: ({ me, area }) => ({ data: certifiedIn(me, area).length }),
  save: call => apply(call, false),
  saveService: call => apply(call, true),
  getUserCertifyRecord: call => requestsOf(call, false),
  getUserServiceCertifyRecord: call => requestsOf(call, true),
})

resource(enterpriseTenantApi, {
  optionListByCondition: ({ text }) =>
    enterpriseRows.rows.filter(({ enterpriseName }) => mentions(text('keyWord'), enterpriseName)),
})

resource(enterpriseDepartmentApi, {
  // The id is built from the enterprise and the department name, in the same way as `apply` builds
  // it to find the name again.
  optionList: ({ text }) =>
    enterpriseRows.get(text('enterpriseId')).departments.map(departmentName => ({
      id: departmentIdOf(text('enterpriseId'), departmentName),
      departmentName,
    })),
})

// Both steps start from 0 and handle service requests as well, which the text marks with 服务认证.
steps(
  '企业认证',
  memberships,
  row => `${row.realName} 申请加入 ${row.enterpriseName}${row.isService ? '（服务认证）' : ''}`,
  { 通过: statusStep('certifiedStatus', 0, 1), 拒绝: statusStep('certifiedStatus', 0, 2) },
)
