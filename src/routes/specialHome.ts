/*
 * Routes for announcements and messages, each given by its title alone.
 */
import { routesOf } from './routesOf'

export default routesOf('/pages/special-home', {
  'announcement/index': '全部公告',
  'message/index': '消息通知',
  'announcement/detail': '公告详情',
})
