/*
 * Routes of the user's own pages, from settings and personal data to points and attendance. A
 * button made by `textButton` holds only its text, so an entry does not say what a tap does. Two
 * pairs of keys need care when searching by title: `setting/license` and `setting/web-view` have
 * the same one.
 */
import { routesOf, textButton } from './routesOf'

export default routesOf('/pages/user', {
  'setting/index': '%vardo.user.navBarLabel.setting%',
  'setting/service-terms': '服务条款',
  'setting/color-theme': { title: '定制主题', buttons: [textButton('主题列表')] },
  'setting/theme-records': { title: '主题列表', buttons: [textButton('主题管理')] },
  'setting/license': '相关许可证',
  'setting/web-view': '相关许可证',
  'personal-info/index': { title: '个人信息', buttons: [textButton('保存')] },
  'personal-info/edit-password': '修改密码',
  'personal-info/del-user': '注销账户',
  'complain/index': { title: '投诉建议', buttons: [textButton('反馈记录')] },
  'complain/records': '反馈记录',
  'complain/detail': '反馈详情',
  'enterprise-certification/index': '企业认证记录',
  'enterprise-certification/certification': '企业认证',
  'rewards-points/index': { title: '我的积分', bar: 'fading', barColor: '#CDA977', titleColor: '#fff' },
  'my-records/index': '我的申请',
  'attendance/records': '考勤记录',
  'attendance/detail': '考勤记录详情',
  'attendance/statistics': '考勤统计',
})
