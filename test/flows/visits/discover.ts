import * as activity from '@/api/activity'
import { pageList } from '@/api/enterpriseTenant'
import * as participate from '@/api/participate'
import { areaIds, first, firstPage, visits } from '../visit'

const named = (name: string) => (row: { activityName: string | null }) => row.activityName?.includes(name)
const activityOf = (name: string) =>
  first(activity.list({ ...firstPage, verifyStatus: 1, time: Date.now() }), named(name))
const signUpTo = (name: string) => first(participate.list(firstPage), named(name))

export default visits({
  '/pages/tabBars/discover': [[], ['资讯'], ['资讯', '走进集团'], ['资讯', '孵化成果'], ['园圈'], ['企业墙']].map(
    taps => ({ taps }),
  ),
  '/pages/discover/activity/detail': [
    { send: async () => ({ channel2_activity_detail: await activityOf('夜跑团') }), sees: '立即报名' },
    { send: async () => ({ channel2_activity_detail: await activityOf('羽毛球') }) },
    { area: areaIds.xincheng, send: async () => ({ channel2_activity_detail: await activityOf('马拉松') }) },
  ],
  '/pages/discover/activity/sign-up': {
    send: async () => ({ 'channel2_activity_sign-up': await activityOf('夜跑团') }),
  },
  '/pages/discover/activity/enroll-customer': {
    send: async () => ({ 'channel2_activity_enroll-ustomer': await signUpTo('开放周') }),
    sees: '签到二维码',
  },
  '/pages/discover/activity/enroll-manager': {
    send: async () => {
      const { id, signQrcode } = await signUpTo('开放周')
      const activityInfo = await activityOf('开放周')
      return { 'channel2_activity_enroll-manager': { id, codeContent: signQrcode ?? '', from: 'scan', activityInfo } }
    },
    sees: '林可',
  },
  '/pages/discover/activity/enroll-records': {
    send: async () => ({ 'channel2-sign-detail': await signUpTo('急救') }),
    sees: '签到时间',
  },
  '/pages/discover/enterprise-wall/detail': {
    send: async () => ({ 'key-enterprise-wall-detail': await first(pageList({ ...firstPage, keyword: '' })) }),
    sees: '软件与信息服务,智能制造',
  },
})
