/**
 * Lists the reasons for a visit with ids counted from 1, and finds a name by id: 3 gives 面试.
 * Reordering the names changes their ids.
 */
export const visitReasons = ['商务合作', '亲友访问', '面试', '会议', '学习', '其他'].map((name, index) => ({
  id: index + 1,
  name,
}))

export const reasonLabel = (code: number) => visitReasons.find(({ id }) => id === Number(code))?.name
