import type { FieldRule } from 'vant'

const required = (message: string): FieldRule => ({ required: true, message })
const length = (least: number, most: number, message: string): FieldRule => ({
  validator: (text: string) => text.length >= least && text.length <= most,
  message,
})

interface FormVariant {
  articleLength?: number
  reasonPlaceholder: string
  rules: Record<'company' | 'releaseBy' | 'article' | 'releaseNum' | 'releaseReason', FieldRule[]>
}

/** The words and rules of the form for the current enterprise, and of the one in which the user chooses it. */
export const formVariants: Record<'enterprise' | 'home', FormVariant> = {
  enterprise: {
    reasonPlaceholder: '请输入事由(必填)',
    rules: {
      company: [length(2, Infinity, '请输入企业名称')],
      releaseBy: [required('请输入申请人姓名'), length(2, 10, '请输入2-10位的字符串')],
      article: [required('请输入物品名称'), length(2, 20, '请输入2-20位的字符串')],
      releaseNum: [required('物品数量不能为空'), { pattern: /^\d{1,9}$/, message: '请输入9位以内的数字' }],
      releaseReason: [{ ...required('放行事由不能为空'), trigger: 'onChange' }],
    },
  },
  home: {
    articleLength: 30,
    reasonPlaceholder: '请输入事由',
    rules: {
      company: [required('请选择企业')],
      releaseBy: [length(2, Infinity, '请输入姓名')],
      article: [required('请输入物品名称')],
      releaseNum: [],
      releaseReason: [required('请输入事由')],
    },
  },
}
