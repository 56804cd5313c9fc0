import * as api from '@/api/message'
import { at, collection, page, people, resource } from '../kit'

const messages = collection<api.UserMessage & { userId: string }>('message', () => {
  const message = (who: { id: string }, title: string, content: string, createTime: string, look = 0) => ({
    userId: who.id,
    title,
    content,
    createTime,
    look,
  })
  return [
    message(people.lin, '报修进度', '工程师周明已接单，预计今天 10:30 到达 3 号楼 12 层 1206。', at(0, '09:26')),
    message(people.lin, '访客到访', '您邀请的访客周明远已从 3 号楼大堂进入园区。', at(0, '08:52')),
    message(people.lin, '会议室提醒', '您预订的“听山”会议室将于明天 14:00 开始，请提前 5 分钟到场。', at(-1, '18:00')),
    message(people.lin, '企业认证通过', '您已成为云谷智能科技的认证成员。', at(-200, '10:20'), 1),
    message(people.chen, '活动报名成功', '您已报名“秋季开放周”，到现场扫码即可签到。', at(-1, '12:05')),
  ]
})

resource(api, {
  list: ({ me, input, text }) => page(messages.where({ userId: me.id, look: text('look') }), input),
  messageNums: ({ me }) => messages.where({ userId: me.id, look: 0 }).length,
  updateLook: ({ me, text }) => {
    for (const message of messages.where({ userId: me.id, id: text('messageId') })) message.look = 1
  },
  getInfo: ({ me, text }) => messages.where({ userId: me.id, id: text('messageId') })[0],
})
