import { expect, test } from 'vitest'
import type { ItemInfo } from '@/api/settleInApplyApi'
import { blankDraft, refreshData } from './draft'

const member = {
  userName: '林可',
  birthday: '',
  idCard: '',
  education: '',
  post: '',
  regionType: 0,
  regionTypeName: '其他',
}
const stored = (fields: Partial<ItemInfo>): ItemInfo => ({
  id: 'A',
  enterpriseId: 'E',
  enterpriseName: null,
  auditStatus: 3,
  auditNote: null,
  createTime: null,
  isFinish: 1,
  ...fields,
})

test('another incubator keeps what was typed and nothing that names the former application', () => {
  const first = refreshData(blankDraft(), {
    itemInfo: stored({ itemName: '星图', url: '[{"url":"plan.png"}]', fileLength: 1 }),
    itemUserInfo: [{ ...member, id: 'M', itemId: 'A' }],
  })
  first.baseInfo.wxNum = 'lin'

  expect(refreshData(first, null)).toEqual({
    baseInfo: { ...blankDraft().baseInfo, itemName: '星图', wxNum: 'lin' },
    memberList: [member],
    shareholderList: [],
  })
  const second = refreshData(first, { itemInfo: stored({ id: 'B', itemName: '轻舟', wxNum: null, note: null }) })
  expect(second.baseInfo).toMatchObject({ id: 'B', itemName: '轻舟', wxNum: 'lin', note: '', auditStatus: 3 })
})
