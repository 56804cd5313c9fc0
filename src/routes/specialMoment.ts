/*
 * Routes for posts, topics and activities. Only `topic` has settings beyond a title, to get its
 * text button.
 */
import { routesOf, textButton } from './routesOf'

export default routesOf('/pages/special-moment', {
  add: '发布',
  detail: '正文',
  mine: '我的发布',
  report: '举报',
  topic: { title: '话题', buttons: [textButton('去参与')] },
  comment: '评论',
  'topic-records': '话题广场',
  'activity/activity-detail': '活动详情',
  'activity/activity-apply': '活动报名',
  'activity/order-records': '报名记录',
  'activity/order-detail': '报名详情',
})
