import { idOf } from './kit/ids'

/** The people, enterprises and areas that sample records point at. */

export const commonPassword = 'Park@2026'
export const defaultPassword = '123456'

interface SamplePerson {
  id: string
  name: string
  phone: string
  about: string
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

export const people = {
  lin: person('林可', '13800138001', '两家企业已认证，其中一家的管理员', {
    job: '产品经理',
    sex: 2,
    nickName: '林可',
    mail: 'linke@yungu.example',
  }),
  chen: person('陈屿', '13800138002', '一家企业已认证', { job: '前端工程师', sex: 1, nickName: '小屿' }),
  su: person('苏禾', '13800138003', '从未认证', { sex: 2, nickName: '禾苗' }),
  he: person('何小满', '13800138004', '密码强度较弱', { password: 'abc12345', sex: 2 }),
  fang: person('方圆', '13800138005', '仍是默认密码', { password: defaultPassword, sex: 1 }),
  jiang: person('江一帆', '13800138006', '另一位普通用户', { job: '设计师', sex: 1, nickName: '一帆' }),
}

export const enterprises = {
  yungu: { id: idOf('云谷智能科技'), name: '云谷智能科技' },
  shanlan: { id: idOf('山岚设计'), name: '山岚设计' },
  qinghe: { id: idOf('青禾生物'), name: '青禾生物' },
  moxi: { id: idOf('墨溪文化'), name: '墨溪文化' },
}

export const areaIds = {
  /** The classic home. */
  yungu: idOf('云谷园区'),
  /** The home of version 3.0. */
  xincheng: idOf('云谷新城'),
  /** Says nothing about its home. */
  hupan: idOf('湖畔创意园'),
}

/** The one area that gets the menus of version 3.0; the app's default area (src/settings.ts). */
export const portalAreaCode = '7412003149286989825'

export const tenant = { id: idOf('云谷园区运营'), name: '云谷园区运营' }
