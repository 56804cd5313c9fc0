/*
 * Routes for inviting visitors, with title buttons on two of the three pages.
 */
import { routesOf, share, textButton } from './routesOf'

export default routesOf('/pages/pass', {
  'invite/index': { title: '邀请访客', buttons: [textButton('邀请记录')] },
  'invite/records': '邀请记录',
  'invite/records-detail': { title: '访客通行证', buttons: [share] },
})
