/*
 * Routes under `/pages/discover`. A plain text is the page's title; an object adds settings such
 * as the share button.
 */
import { routesOf, share } from './routesOf'

export default routesOf('/pages/discover', {
  'enterprise-wall/detail': '企业详情',
  'activity/detail': { title: '活动详情', buttons: [share] },
  'activity/sign-up': '我要报名',
  'activity/enroll-customer': '活动报名详情',
  'activity/enroll-manager': '活动报名管理',
  'activity/enroll-records': '签到详情页面',
  'activity/records': '活动历史',
  'moment/publish': '发布园圈',
  'moment/comment': '评论',
  'moment/report': '举报',
})
