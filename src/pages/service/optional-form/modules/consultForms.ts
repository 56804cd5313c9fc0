export type ConsultKind = 'financing' | 'policy' | 'talent' | 'park'

export interface ConsultItem {
  key: string
  label: string
  control: 'line' | 'number' | 'lines'
  placeholder: string
  /**
   * The message if the user leaves this item of the form empty. Every item must be filled in, even if it is not marked
   * as required.
   */
  message: string
  isMarked: boolean
  unit?: string
}

interface ConsultFormLayout {
  items: ConsultItem[]
  /** Which of the rows that all forms share are marked as required. */
  marks: { contact: boolean; category: boolean }
  /** True for a form with a single item, whose text is sent as it was typed, without number and label. */
  isFreeText?: boolean
}

const item = (key: string, label: string, control: ConsultItem['control'], rest?: Partial<ConsultItem>) => ({
  key,
  label,
  control,
  placeholder: `请输入${label}`,
  message: `${label}不能为空`,
  isMarked: true,
  ...rest,
})

export const consultForms: Record<ConsultKind, ConsultFormLayout> = {
  financing: {
    marks: { contact: true, category: true },
    items: [
      item('amount', '拟融资金额', 'number', {
        unit: '万元',
        placeholder: '请输入融资金额',
        message: '融资金额不能为空',
      }),
      item('pattern', '意向融资方式', 'line', { placeholder: '请输入融资方式', message: '融资方式不能为空' }),
      item('financing', '项目简介', 'lines', { isMarked: false }),
    ],
  },
  policy: {
    marks: { contact: true, category: false },
    items: [
      item('description', '产品/服务描述', 'lines'),
      item('intellectual', '知识产权情况', 'lines'),
      item('financing', '融资情况', 'lines'),
      item('income', '营业收入情况', 'lines'),
      item('declare', '过往申报情况', 'lines'),
      item('support', '过往获得资助情况', 'lines'),
      item('consulting', '咨询内容', 'lines'),
    ],
  },
  talent: {
    marks: { contact: false, category: false },
    items: [
      item('description', '学历', 'line'),
      item('intellectual', '毕业院校', 'line'),
      item('financing', '获奖荣誉情况', 'line'),
      item('income', '承担科研项目', 'lines', { isMarked: false, placeholder: '请输入承担科研项目（以上没有请写无）' }),
      item('consulting', '咨询内容', 'lines', { isMarked: false }),
    ],
  },
  park: {
    marks: { contact: true, category: true },
    isFreeText: true,
    items: [
      item('note', '', 'lines', { isMarked: false, placeholder: '请描述你的备注信息', message: '请输入备注信息' }),
    ],
  },
}

/**
 * Joins the answers to all items into one text, since a consultation's record has only the field `note` for them:
 * "1.A:x；//2.B:y。"
 */
export function foldNote({ items, isFreeText }: ConsultFormLayout, values: Record<string, string>) {
  if (isFreeText) return values[items[0].key]
  const lines = items.map(({ key, label, unit = '' }, index) => `${index + 1}.${label}:${values[key]}${unit}`)
  return `${lines.join('；//')}。`
}

export const applyNote = (note: string | null) => (note ? note.split('//') : [])
