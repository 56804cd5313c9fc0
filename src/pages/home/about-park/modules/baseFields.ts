import type { FieldRule, FieldType } from 'vant'
import type { ItemFields } from '@/api/settleInApplyApi'
import { requiredRules } from '@/common/fieldRules'
import { typedDigits, typedMobile } from '@/common/typed'

type Name = Exclude<keyof ItemFields, 'url' | 'fileLength'>

interface BaseField {
  name: Name
  label: string
  placeholder: string
  type?: FieldType
  formatter?: (typed: string) => string
  maxlength?: number
  unit?: string
  /** The checks of the typed or chosen value. A field that has any is marked as required. */
  rules?: FieldRule[]
  options?: { id: number; label: string }[]
}

const field = (name: Name, label: string, placeholder: string, more?: Partial<BaseField>): BaseField => ({
  name,
  label,
  placeholder,
  ...more,
})
const landline = { type: 'tel' } as const
const money = { type: 'number', unit: '万元' } as const
const count = { type: 'digit', unit: '项' } as const
const phone = (message: string) => ({
  type: 'tel' as const,
  formatter: typedMobile,
  maxlength: 11,
  rules: [{ pattern: /^.{11}$/, message }],
})
/** The options of a picker, with the ids 1, 2, 3 … in the order of their labels. */
const oneOf = (...labels: string[]) => ({ options: labels.map((label, index) => ({ id: index + 1, label })) })

export const baseSections = {
  '项目（企业）基本信息': [
    field('itemName', '项目(企业)名称', '请输入企业名称', { rules: requiredRules('项目(企业)名称不能为空') }),
    field('contactUserName', '联系人', '请输入联系人', { rules: requiredRules('联系人不能为空') }),
    field('contactUserPhone', '联系人电话', '请输入联系人电话', phone('请输入正确的联系人电话')),
    field('chargeUserName', '法定代表人', '请输入法定代表人', { rules: requiredRules('法定代表人不能为空') }),
    field('chargeUserPhone', '法定代表人手机号', '请输入法定代表手机号', phone('请输入正确的法定代表人手机号')),
    field('spaceType', '场地需求', '选择场地需求', {
      ...oneOf('开放式工位', '50平米办公室', '100平米办公室', '150平米办公室', '其他'),
      rules: requiredRules('场地需求不能为空'),
    }),
    field('chargeUserLandline', '法人代表座机号', '请输入法人代表座机号', landline),
    field('establishTime', '项目(企业)成立时间', '选择项目(企业)成立时间'),
    field('regCapital', '注册资本', '请输入注册资本', money),
    field('paidCapital', '实缴资本', '请输入实缴资本', money),
    field('regCapitalProp', '资本比例', '输入资本比例'),
    field('annualRevenue', '年营业收入', '请输入年营业收入', money),
    field('contactUserLandline', '座机号', '请输入座机号', landline),
    field('mail', '电子邮箱', '请输入电子邮箱', { type: 'email' }),
    field('qqNum', 'QQ号码', '请输入QQ号码', { type: 'tel', formatter: typedDigits }),
    field('wxNum', '微信号码', '请输入微信号码'),
  ],
  '项目（企业）基本情况': [
    field('financingSituation', '融资情况', '选择融资情况', oneOf('天使轮', 'A轮', 'A轮以上')),
    field('financingAmount', '融资金额', '请输入融资金额', money),
    field('financingInstitution', '投资机构名称', '请输入投资机构名称'),
    field(
      'industryType',
      '行业类型',
      '选择行业类型',
      oneOf('人工智能', '大数据', '生命健康', '物联网', '文化创意', '专业服务', '其他'),
    ),
    field('enterpriseQualification', '企业资质', '选择企业资质', oneOf('国家高新技术企业', '其他')),
    field('patent', '专利', '请输入多少项', count),
    field('softwareCopyright', '软件著作权(项)', '请输入多少项', count),
    field('eventLevel', '赛事获奖情况', '选择赛事获奖情况', oneOf('国家级', '省市级')),
    field('award', '奖项名称', '请输入奖项名称'),
    field('applicationArea', '申请入驻区域', '请输入入驻区域'),
    field('spaceRequire', '场地特殊需求', '请输入场地特殊需求'),
    field('applicationTime', '申请入驻期限(年)', '请输入', { type: 'number', unit: '年' }),
  ],
}
