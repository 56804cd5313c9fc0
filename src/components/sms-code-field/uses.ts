import type { FieldRule } from 'vant'
import { canReceiveSms, isMobile } from '@/common/checks'
import { requiredRules } from '@/common/fieldRules'

const sentToPhone = '验证码已发送(10分钟内有效),请您查看短信'

/** What differs between the pages that ask for a code by SMS. */
interface SmsUse {
  /** The user must type at least this many characters from the captcha picture. 0: there is no picture. */
  shortestCaptcha: number
  captchaHint?: string
  captchaRules?: FieldRule[]
  codeHint: string
  codeRules?: FieldRule[]
  codeLength?: number
  /**
   * Disables the button that requests the SMS, until the phone number is valid, the picture's text is filled in and the
   * countdown has ended. If unset, a tap on the button says what is wrong.
   */
  isGuarded?: boolean
  isPhone: (phone: string) => boolean
  /** Checks the picture's text before the phone number. If that text is too short, a toast says so, not a dialog. */
  checksCaptchaFirst?: boolean
  /** Loads a new picture if `isPhone` refuses a phone number that the form's own check has accepted. */
  renewsForPhone?: boolean
  /**
   * Starts the countdown when the SMS is requested, not when the backend answers. A refusal or a lost answer ends it.
   */
  startsAtOnce?: boolean
  sentText: string
  /**
   * If the request for an SMS is refused or gets no answer, the user reads this text instead of the backend's reason.
   */
  refusedText?: string
  /** Lets the request client show a toast for a refusal, in addition to the dialog. */
  toastsRefusal?: boolean
  /** The dialog that says whether the SMS was sent has no title. */
  isUntitled?: boolean
  againText: string
}

const recover: SmsUse = {
  shortestCaptcha: 3,
  captchaHint: '请输入图片验证码',
  codeHint: '请输入验证码',
  codeRules: requiredRules('请输入验证码'),
  isPhone: canReceiveSms,
  sentText: '短信验证码已发送（10分钟内有效），请您查收',
  againText: '重新获取',
}

const smsUses = {
  login: {
    shortestCaptcha: 1,
    captchaHint: '请输入图片验证码',
    // Check this field when the user leaves it, but not when its text changes: a new picture empties it, which is not
    // the user's mistake.
    captchaRules: [{ required: true, message: '请输入图片验证码', trigger: 'onBlur' }],
    codeHint: '请输入验证码',
    codeRules: [{ pattern: /^.{4}$/, message: '请填写验证码' }],
    codeLength: 4,
    isGuarded: true,
    toastsRefusal: true,
    isUntitled: true,
    isPhone: isMobile,
    sentText: sentToPhone,
    againText: '重新获取',
  },
  register: {
    shortestCaptcha: 2,
    captchaHint: '请输入右边验证码',
    codeHint: '请输入手机验证码',
    isPhone: canReceiveSms,
    checksCaptchaFirst: true,
    startsAtOnce: true,
    sentText: sentToPhone,
    againText: '获取验证码',
  },
  recover,
  reset: { ...recover, renewsForPhone: true, sentText: '验证码发送成功，请注意查收' },
  change: {
    shortestCaptcha: 0,
    codeHint: '请输入验证码',
    isPhone: canReceiveSms,
    startsAtOnce: true,
    sentText: '验证码发送成功，请注意查收',
    refusedText: '验证码请求失败，请稍后再试。',
    againText: '重新获取',
  },
} satisfies Record<string, SmsUse>

export type SmsUseName = keyof typeof smsUses
export const smsUse = (name: SmsUseName): SmsUse => smsUses[name]
