/*
 * Routes for signing in and registering. Folder names repeat: `login/index` becomes
 * `/pages/login/login/index`.
 */
import { routesOf } from './routesOf'

export default routesOf('/pages/login', {
  'login/index': { title: '登录', bar: 'own' },
  'login/forget-password': '找回密码',
  'login/reset-password': '重置密码',
  'protocol/protocol': { title: '隐私政策', opensByLink: [] },
  'protocol/protocol2': { title: '服务使用协议', opensByLink: [] },
  'proxy-base-url/index': '代理设置',
  'register/index': '用户注册',
})
