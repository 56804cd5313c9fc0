/*
 * Keeps users' complaints and the messages exchanged about them, and serves both to their authors.
 * A complaint starts with `resultHandling` 0 and takes messages from either side only while it
 * stays 0. Users write through the two APIs, while the service centre's side is played by the
 * steps registered at the end. Messages point to their complaint by `recordId`, and access to them
 * is checked on the complaint, since a message does not hold its author's id.
 */
import * as feedbackApi from '@/api/feedbackApi'
import * as feedbackApiInfo from '@/api/feedbackInfo'
import {
  areaIds,
  at,
  collection,
  listPage,
  now,
  ok,
  orNull,
  people,
  picture,
  refuse,
  requireOwn,
  resource,
  statusStep,
  steps,
} from '../kit'

type Complaint = feedbackApi.ComplaintRecord & { userId: string }
type Message = feedbackApiInfo.ComplaintMessage & { recordId: string }

/**
 * `days` counts from today, so -3 is three days ago. A `handled` of 0 is still open, and both 1
 * and 2 count as closed.
 */
const samples: [title: string, text: string, days: number, handled: 0 | 1 | 2, pictures?: string[]][] = [
  [
    '东门闸机识别慢',
    '早高峰东门闸机识别一个人要四五秒，队伍一直排到路边，希望增开一条通道。',
    -1,
    0,
    ['construction hourglass-not-done', 'person-standing woman-standing man-standing'],
  ],
  ['会议室空调噪音', '2 号楼 3 层大会议室的空调出风口噪音很大，线上会议几乎听不清对方说话。', -3, 0],
  [
    '建议增加骑行停放区',
    '最近骑车上班的同事越来越多，3 号楼旁的停放区每天九点前就满了。',
    -6,
    1,
    ['bicycle kick-scooter'],
  ],
  ['食堂晚餐供应时间', '加班的同事常常六点半以后才下楼，希望晚餐供应能延长到七点半。', -11, 1],
  ['电梯厅灯光闪烁', '3 号楼 12 层电梯厅靠窗的两盏灯一直在闪，已经持续了一周。', -15, 2],
  ['快递柜经常满柜', '下午之后快递柜基本没有空位，快递员只能把包裹放在地上。', -19, 1, ['package file-cabinet']],
  ['地库指示不清', 'B2 层往 1 号楼方向的指示牌被新装的管道挡住了，访客经常迷路。', -26, 1],
  ['洗手间缺少挂钩', '2 号楼 5 层的洗手间没有挂钩，带包的时候很不方便。', -33, 2],
  ['绿化修剪扰民', '上班时间在 1 号楼楼下修剪草坪，噪音比较大，建议改到早上八点以前。', -41, 1],
  ['建议开放天台', '天气好的时候希望能开放 3 号楼天台，给大家一个午休散步的地方。', -52, 1],
  ['访客停车收费', '客户来访停车两小时收费偏高，希望企业可以提前为访客申请减免。', -60, 1],
  ['直饮水机滤芯', '1 号楼 2 层直饮水机的滤芯指示灯已经变红，请尽快更换。', -75, 2],
]

/**
 * The samples all belong to one user, so other users start with an empty list.
 */
const complaints = collection<Complaint>('complaint', () =>
  samples.map(([title, text, days, resultHandling, pictures = []]) => ({
    userId: people.lin.id,
    userName: people.lin.name,
    phone: people.lin.phone,
    title,
    feedbackInfo: text,
    resultHandling,
    fileLength: pictures.length,
    feedbackUrls: pictures.length ? picture(pictures) : null,
    areaId: areaIds.yungu,
    areaName: '云谷园区',
    tenantId: '',
    tenantName: '',
    enterpriseId: '',
    enterpriseName: '',
    dicId: 0,
    createTime: at(days, '10:24'),
  })),
)

/** What users and the service centre have written about the complaints, the newest first. */
const messages = collection<Message>('complaintMessage', () =>
  complaints.rows.slice(0, 4).flatMap(({ id, createTime }, index) => {
    // The first ten characters of the time are its date, which puts both messages on the day of
    // the complaint, after its 10:24.
    const day = createTime.slice(0, 10)
    // Type 0 marks a message of the service centre, type 1 one of the user.
    const answer = {
      recordId: id,
      type: 0,
      userName: '园区服务中心',
      createTime: `${day} 14:10:00`,
      content: '您好，已收到您的反馈，我们会尽快安排人员到现场查看。',
    }
    const thanks = {
      recordId: id,
      type: '1',
      userName: people.lin.name,
      createTime: `${day} 15:32:00`,
      content: '好的，谢谢，麻烦尽快处理。',
    }
    // The later message comes first to keep the collection's order. The second complaint gets no
    // messages, which leaves one open complaint without an answer.
    return index === 1 ? [] : [thanks, answer]
  }),
)

resource(feedbackApi, {
  saveFeedBack: ({ me, input }) => {
    // The input is spread first, so that the caller cannot set the owner, the state or the time.
    complaints.add({
      ...input,
      userId: me.id,
      userName: me.realName,
      phone: me.phone,
      resultHandling: 0,
      createTime: now(),
    })
    return ok(null, '')
  },
  getComplainRecords: ({ me, input }) => {
    // A filter such as '1,2' becomes ['1', '2'], to match either state.
    const resultHandling = input.resultHandling ? input.resultHandling.split(',') : ''
    return listPage(complaints.where({ userId: me.id, resultHandling }), input)
  },
})

resource(feedbackApiInfo, {
  feedbackInfo: ({ me, input }) => {
    // Ownership is checked before the state, so a stranger does not learn whether the complaint is
    // closed.
    const complaint = requireOwn(me, complaints.get(input.recordId), '只能回复自己的反馈')
    if (complaint.resultHandling) refuse('该反馈已处理完毕')
    messages.add({ recordId: complaint.id, type: 1, userName: me.realName, createTime: now(), content: input.content })
  },
  feedbackInfoList: ({ me, id }) => {
    requireOwn(me, complaints.get(id), '只能查看自己的反馈')
    // Messages are stored newest first; reversing them lets the conversation read from top to
    // bottom.
    return orNull(messages.where({ recordId: id }).reverse())
  },
})

steps('投诉建议', complaints, ({ userName, title }) => `${userName}：${title}`, {
  答复: {
    // An answer leaves `resultHandling` at 0, so the centre can answer several times until the
    // other step closes the complaint.
    when: ({ resultHandling }) => !resultHandling,
    ask: '答复内容',
    run: ({ id }, content) => {
      messages.add({ recordId: id, type: 0, userName: '园区服务中心', createTime: now(), content })
    },
  },
  办结: statusStep('resultHandling', 0, 1),
})
