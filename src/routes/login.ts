import { routesOf } from './routesOf'

export default routesOf('/pages/login', {
  'login/index': { title: '登录', bar: 'own' },
  'login/forget-password': '找回密码',
  'login/reset-password': '重置密码',
  'protocol/protocol': '隐私政策',
  'protocol/protocol2': '服务使用协议',
  'proxy-base-url/index': '代理设置',
  'register/index': '用户注册',
})
