/*
 * Serves clocking in at the projects of an enterprise in the sandbox. A project either has a
 * fence, a centre and a radius in which the user must be, or can be used from anywhere. `save`
 * checks the membership, that the project is open, and then the position, before it adds a record.
 * The records copy the names they show, so they do not depend on the project later.
 */
import * as projectApi from '@/api/enterpriseClockInProject'
import * as api from '@/api/enterpriseClockInRecord'
import { readPosition, sphereDistance } from '@/common/geometry'
import {
  at,
  collection,
  enterprises,
  now,
  page,
  people,
  recordsEntry,
  refuse,
  resource,
  statusStep,
  steps,
} from '../kit'
import { pointAt } from '../places'

/**
 * `status` and `isOpen` are independent: `status` 0 means that the position is checked, and
 * `isOpen` 0 that the project takes no clock-ins at all.
 */
type Project = projectApi.ClockInProject & { enterpriseId: string; isOpen: number }

const projects = collection<Project>('clockInProject', () => {
  const { yungu, shanlan, moxi } = enterprises
  const anywhere = { latitude: null, longitude: null, radius: null, status: 1, isOpen: 1 }
  // The samples mix types on purpose of variety: `radius` is a number or text, and `status` is the
  // text '0' here but the number 1 in `anywhere`. `save` therefore converts both with `Number`.
  const fence = (east: number, north: number, radius: number | string) => ({
    ...pointAt(east, north),
    radius,
    status: '0',
    isOpen: 1,
  })
  return [
    { enterpriseId: yungu.id, projectName: '园区办公', ...fence(40, 30, 200) },
    { enterpriseId: yungu.id, projectName: '湖畔驻场', ...fence(-620, 340, '150') },
    { enterpriseId: yungu.id, projectName: '外勤拜访', ...anywhere },
    { enterpriseId: yungu.id, projectName: '年会布展', ...fence(-190, 120, 100), isOpen: 0 },
    { enterpriseId: shanlan.id, projectName: '设计工作室', ...fence(140, 90, 250) },
    { enterpriseId: moxi.id, projectName: '外出采风', ...anywhere },
  ]
})

/**
 * Two records a day for 14 days, the evening one first, so that the list runs from new to old.
 * Three days ago gives 18:33 and 08:56. The minutes stay within 12 to 51 and 41 to 58, so they
 * have two digits.
 */
const records = collection<api.ClockInRecord & { userId: string }>('clockInRecord', () =>
  Array.from({ length: 14 }, (_, daysAgo) =>
    [`18:${12 + ((daysAgo * 7) % 40)}`, `08:${41 + ((daysAgo * 5) % 18)}`].map((time, index) => {
      // True for the evening record of 2, 7 and 12 days ago; these have no address.
      const isAway = daysAgo % 5 === 2 && !index
      return {
        userId: people.lin.id,
        enterpriseName: enterprises.yungu.name,
        projectName: isAway ? '外勤拜访' : '园区办公',
        address: isAway ? null : '云谷园区',
        detail: isAway ? null : '广东省深圳市南山区云谷大道88号',
        createTime: at(-daysAgo, time),
      }
    }),
  ).flat(),
)

resource(projectApi, {
  // Asks for one page of 100 instead of passing on the paging of the input.
  projectList: ({ member, input }) =>
    page(projects.where({ enterpriseId: member().enterpriseId, isOpen: input.isOpen }), { pageSize: 100 }),
})

resource(api, {
  save: ({ me, member, input }) => {
    const project = projects.get(input.projectId)
    // The membership is checked for the enterprise of the project, not for one that the caller
    // names.
    const { enterpriseName } = member(project.enterpriseId)
    if (!project.isOpen) refuse('该打卡项目已关闭')
    const [here, centre] = [readPosition(input), readPosition(project)]
    // Falsy also when either position is missing. For a project with a fence this refuses the
    // clock-in, while one without a fence ignores it. A distance equal to the radius is still
    // within.
    const isWithin = here && centre && sphereDistance(here, centre) <= Number(project.radius)
    if (Number(project.status) === 0 && !isWithin) refuse('不在打卡范围')
    records.add({
      userId: me.id,
      enterpriseName,
      projectName: project.projectName,
      address: input.address || null,
      detail: input.detail || null,
      createTime: now(),
    })
  },
  // Times are compared as text, which works because stored times and `now()` share a format that
  // sorts by time. A record without a time is left out.
  list: ({ me, input }) => {
    // Leave out today's sample clock-ins whose time is still to come: the samples always cover the whole day.
    const isShown = (time: string | null) => time?.startsWith(input.date) && time <= now()
    return page(
      records.where({ userId: me.id }).filter(({ createTime }) => isShown(createTime)),
      input,
    )
  },
})

// Closing a project stops new clock-ins through the check in `save`; existing records stay as they
// are.
steps(
  '打卡项目',
  projects,
  ({ projectName }) => projectName ?? '',
  {
    开启: statusStep('isOpen', 0, 1),
    关闭: statusStep('isOpen', 1, 0),
  },
  { isTool: true },
)

recordsEntry('打卡记录', 'clock-in', '/pages/service/clockingIn/records')
