/*
 * Stores the messages sent to users and serves each user their own. `look` is 0 for an unread
 * message and 1 for a read one: the unread count filters on it, and `updateLook` is the endpoint
 * that sets it. Every query includes the caller's `userId`, so the id of another user's message
 * finds nothing. The tool at the end adds new unread messages to the same collection.
 */
import * as api from '@/api/message'
import { at, collection, day, lately, now, page, people, resource, steps } from '../kit'
import { persons } from '../kit/session'

export const messages = collection<api.UserMessage & { userId: string }>('message', () => {
  // Samples are unread unless the last argument is 1. A null title is allowed, so readers of a
  // message must cope with it.
  const message = (who: { id: string }, title: string | null, content: string, createTime: string, look = 0) => ({
    userId: who.id,
    title,
    content,
    createTime,
    look,
  })
  return [
    message(people.lin, '报修进度', '工程师周明已接单，预计 10:30 到达 3 号楼 12 层 1206。', lately('09:26')),
    message(people.lin, '访客到访', '您邀请的访客周明远已从 3 号楼大堂进入园区。', lately('08:52')),
    message(
      people.lin,
      '会议室提醒',
      `您预订的“听山”会议室将于 ${day(1)} 14:00 开始，请提前 5 分钟到场。`,
      at(-1, '18:00'),
    ),
    message(people.lin, '企业认证通过', '您已成为云谷智能科技的认证成员。', at(-200, '10:20'), 1),
    message(people.chen, '活动报名成功', '您已报名“秋季开放周”，到现场扫码即可签到。', at(-1, '12:05')),
    message(
      people.lin,
      '快递到柜',
      '您的快递已放入 3 号楼大堂 2 号柜，请在 24 小时内凭取件码领取。',
      at(-2, '15:12'),
      1,
    ),
    message(people.lin, null, '本周六 2:00 至 4:00 系统升级，期间门禁码可离线使用，其他服务暂停。', at(-4, '17:00'), 1),
    message(
      people.lin,
      '账单已出',
      '云谷智能科技上月的物业账单已生成，请在本月 25 日前缴纳。如对用量有疑问，可在账单详情中查看抄表记录，或联系园区服务中心。',
      at(-8, '09:00'),
      1,
    ),
    message(people.lin, '积分到账', '您参加“园区植树日”获得 50 积分。', at(-15, '18:30'), 1),
  ]
})

resource(api, {
  // Sorting comes before paging so that the newest messages fill the first page. `toSorted` leaves
  // its input as it is. The comparison is on text, so all `createTime` values must share a format
  // whose text order is also the order in time.
  list: ({ me, input, text }) =>
    page(
      messages
        .where({ userId: me.id, look: text('look') })
        .toSorted((a, b) => b.createTime.localeCompare(a.createTime)),
      input,
    ),
  messageNums: ({ me }) => messages.where({ userId: me.id, look: 0 }).length,
  // An id that is unknown or belongs to someone else matches no row, so the call ends without an
  // error.
  updateLook: ({ me, text }) => {
    for (const message of messages.where({ userId: me.id, id: text('messageId') })) message.look = 1
  },
  // Reading a message does not mark it as read; that takes a call to `updateLook`. Without a match
  // the result is undefined.
  getInfo: ({ me, text }) => messages.where({ userId: me.id, id: text('messageId') })[0],
})

steps(
  '发送消息',
  persons,
  ({ realName, phone }) => realName || phone,
  {
    发送: {
      ask: '消息内容',
      // The message starts with `look` 0, so it raises the receiver's unread count at once. `void`
      // discards what `add` returns.
      run: ({ id }, content) =>
        void messages.add({ userId: id, title: '园区服务中心', content, createTime: now(), look: 0 }),
    },
  },
  { isTool: true },
)
