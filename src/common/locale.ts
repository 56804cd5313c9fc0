/**
 * The Chinese table of the few texts that follow the device's language. All other texts exist only in Chinese, in the
 * files that show them.
 */
const chinese = {
  'index.home': '主页',
  'tabBars.home': '首页',
  'tabBars.service': '服务',
  'tabBars.pass': '通行',
  'tabBars.discover': '发现',
  'tabBars.user': '我',
  'vardo.user.navBarLabel.setting': '设置',
  'vardo.pass.invite.title': '邀请访客',
  'vardo.pass.invite.content': '让访客来访更便捷',
  'vardo.pass.invite.buttonText': '立即邀请',
  'zone.pull.pulling': '下拉即可刷新',
  'zone.pull.loosing': '释放即可刷新',
  'zone.pull.loading': '加载中...',
  'zone.pull.success': '加载成功',
}

type TextKey = keyof typeof chinese

const tables: Record<string, Partial<Record<TextKey, string>>> = {
  'zh-Hans': chinese,
  'zh-Hant': { 'index.home': '主頁' },
  ja: { 'index.home': 'ホーム' },
  en: {
    'index.home': 'Home',
    'tabBars.home': 'home',
    'tabBars.service': 'service',
    'tabBars.pass': 'pass',
    'tabBars.discover': 'discover',
    'tabBars.user': 'user',
    'vardo.user.navBarLabel.setting': 'setting',
    'vardo.pass.invite.title': 'invite someone',
    'vardo.pass.invite.content': 'invite someone easily',
    'vardo.pass.invite.buttonText': 'to invite',
    'zone.pull.pulling': 'drop down refresh',
    'zone.pull.loosing': 'release updates',
    'zone.pull.loading': 'loading ...',
    'zone.pull.success': 'loaded successfully',
  },
}

function localeOf(language: string) {
  if (/^zh\b.*(hant|tw|hk|mo)/i.test(language)) return 'zh-Hant'
  const [code] = language.toLowerCase().split('-')
  return code in tables ? code : 'zh-Hans'
}

const table = tables[localeOf(navigator.language)]

export const textOf = (key: TextKey) => table?.[key] ?? chinese[key]

/**
 * Translates a key of the tables above that is written between two percent signs, such as "%index.home%". Any other
 * text stays as it is.
 */
export function $t(text: string) {
  const key = /^%(.+)%$/.exec(text)?.[1]
  return key && key in chinese ? textOf(key as TextKey) : text
}
