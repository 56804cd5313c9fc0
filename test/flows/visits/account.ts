import * as attendance from '@/api/smartProjectClockInAll'
import { first, firstPage, people, visits } from '../visit'

export default visits({
  '/pages/login/login/index': {},
  '/pages/login/login/reset-password': { query: ({ me }) => ({ phone: me.phone }) },
  '/pages/tabBars/user': [{ sees: '企业管理' }, { as: people.su, sees: '请先绑定认证企业信息' }],
  '/pages/user/enterprise-certification/certification': [{ as: people.su }, { query: { showImgeUpload: 1 } }],
  '/pages/user/attendance/detail': {
    send: async ({ me }) => ({
      channel2_attendance_detail: await first(attendance.findPageList({ ...firstPage, userPhone: me.phone })),
    }),
    sees: '林可',
  },
  '/pages/user/setting/web-view': {
    send: ({ url }) => ({ channe_setting_web_view: { linkUrl: `${url}/sandbox/site/filing`, title: '备案信息' } }),
  },
})
