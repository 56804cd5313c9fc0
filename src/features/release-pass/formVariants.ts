import type { FieldRule } from 'vant'
import { checkedOnChange, nameRules, requiredRules, twoOrMore } from '@/common/fieldRules'

interface FormVariant {
  articleLength?: number
  reasonPlaceholder: string
  rules: Record<'company' | 'releaseBy' | 'article' | 'releaseNum' | 'releaseReason', FieldRule[]>
}

/**
 * The texts and rules of the form for a release pass. In the variant `enterprise`, the pass is for the user's current
 * enterprise; in `home`, the user picks the enterprise.
 */
export const formVariants: Record<'enterprise' | 'home', FormVariant> = {
  enterprise: {
    reasonPlaceholder: '请输入事由(必填)',
    rules: {
      company: twoOrMore('请输入企业名称'),
      releaseBy: nameRules('请输入申请人姓名', 10),
      article: nameRules('请输入物品名称'),
      releaseNum: [...requiredRules('物品数量不能为空'), { pattern: /^\d{1,9}$/, message: '请输入9位以内的数字' }],
      releaseReason: checkedOnChange(requiredRules('放行事由不能为空')),
    },
  },
  home: {
    articleLength: 30,
    reasonPlaceholder: '请输入事由',
    rules: {
      company: requiredRules('请选择企业'),
      releaseBy: twoOrMore('请输入姓名'),
      article: requiredRules('请输入物品名称'),
      releaseNum: [],
      releaseReason: requiredRules('请输入事由'),
    },
  },
}
