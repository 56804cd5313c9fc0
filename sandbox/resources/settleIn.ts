/*
 * Runs the application to move into the park, which the app saves in parts. Saving the main form
 * creates or updates a draft and returns its id; members, shareholders and annexes are then saved
 * under that id through their own APIs. Saving the annexes comes last, because it also submits the
 * application for review. Until it is approved, the applicant can change it, and the sandbox steps
 * at the end approve or refuse what has been submitted.
 */
import { html } from 'hono/html'
import * as shareholderApi from '@/api/itemShareInfo'
import * as annexApi from '@/api/itemUrl'
import * as memberApi from '@/api/itemUserInfo'
import * as api from '@/api/settleInApplyApi'
import {
  at,
  collection,
  day,
  idOf,
  newId,
  now,
  orNull,
  page,
  people,
  picture,
  plainOperation,
  recordsEntry,
  refuse,
  requireOwn,
  resource,
  steps,
  webPage,
  type Call,
} from '../kit'
import { areas } from '../kit/session'
import { wall } from './enterpriseWall'

/**
 * One record holds all the parts of an application. The id is kept outside info, so that info can
 * be replaced as a whole; shown puts the two together for the app.
 */
interface Application {
  id: string
  userId: string
  info: Omit<api.ItemInfo, 'id'>
  members: memberApi.ItemUserInfo[]
  shareholders: shareholderApi.ItemShareInfo[]
  annexes: Partial<annexApi.ItemUrl>
}

/**
 * A draft has a null status, not this 0, so test for a status by comparison and not by truthiness.
 */
const waiting = 0
const passed = 2
const refused = 3

type Sample = [
  name: string,
  incubator: string,
  days: number,
  status: number | null,
  note: string | null,
  about: string | null,
]
// prettier-ignore
const samples: Sample[] = [
  ['轻舟配送机器人', '齐物数据', -1, null, null, '为写字楼提供最后一百米的无人配送，已在两栋楼试运行。'],
  ['眠眠睡眠监测', '微澜医疗', -3, waiting, null, '不用佩戴的睡眠监测垫，帮助养老机构及时发现夜间异常。'],
  ['一帧动画工作室', '拾光影像', -24, refused, '请补充创业计划书和负责人简历后重新提交。', null],
  ['星图能耗管家', '九章算法', -96, passed, '欢迎入驻，请于十个工作日内到 1 号楼服务中心签约。', '用算法调度楼宇的空调与照明，平均节电百分之十八。'],
]

/**
 * A sample without a company profile leaves out the whole block of optional fields, since
 * spreading null adds nothing. A null status makes it an unfinished draft with isFinish 0.
 */
const applications = collection<Application>('settle-in', () =>
  samples.map(([itemName, incubator, days, auditStatus, auditNote, companyProfile]) => ({
    userId: people.lin.id,
    info: {
      enterpriseId: idOf(incubator),
      enterpriseName: incubator,
      itemName,
      contactUserName: people.lin.name,
      contactUserPhone: people.lin.phone,
      chargeUserName: people.chen.name,
      chargeUserPhone: people.chen.phone,
      spaceType: 3,
      ...(companyProfile && {
        establishTime: day(days - 400),
        regCapital: 200,
        annualRevenue: 86,
        contactUserLandline: '0755-86001200',
        chargeUserLandline: '075586001201',
        mail: 'linke@example.com',
        qqNum: '80012345',
        wxNum: 'linke_yungu',
        financingSituation: 1,
        financingAmount: 300,
        financingInstitution: '暖石资本',
        industryType: 4,
        patent: 2,
        award: null,
        softwareCopyright: 5,
        spaceRequire: '靠近货梯，需要独立的测试间',
      }),
      companyProfile,
      url: companyProfile && picture('bar-chart light-bulb'),
      fileLength: companyProfile ? 1 : 0,
      auditStatus,
      auditNote,
      createTime: at(days, '15:20'),
      isFinish: auditStatus === null ? 0 : 1,
    },
    members: [
      {
        userName: people.lin.name,
        birthday: '1993-04-18',
        idCard: '440300199304180000',
        education: '硕士',
        post: '产品负责人',
        regionType: 4,
        regionTypeName: '内陆',
      },
    ],
    shareholders: [
      { shareName: people.chen.name, shareNature: '自然人', investment: '120', regionType: 4, regionTypeName: '内陆' },
    ],
    annexes: {},
  })),
)

const shown = ({ id, info }: Application) => ({ ...info, id })
/**
 * Entries get new ids at every save, so an id from an earlier list is not valid for the new one.
 */
const stored = <Entry>(entries: Entry[], itemId: string) => entries.map(entry => ({ ...entry, id: newId(), itemId }))

/** Returns the application only if it is the caller's own and has not been approved; otherwise refuses. */
function changeable({ me }: Pick<Call, 'me'>, id: string) {
  const application = requireOwn(me, applications.get(id), '只能修改自己的申请')
  // Waiting and refused applications may still be changed, which is what lets a refused one be
  // corrected and sent in again.
  if (application.info.auditStatus === passed) refuse('该申请已通过审核，不能再修改')
  return application
}

resource(api, {
  // Finds the application to go on with at this incubator. An approved one is passed over, so the
  // caller gets null and can start another.
  getAllInfo: ({ me, input }) => {
    const found = applications
      .where({ userId: me.id })
      .find(({ info }) => info.enterpriseId === input.enterpriseId && info.auditStatus !== passed)
    return found
      ? { itemInfo: shown(found), itemUserInfo: orNull(found.members), itemShareInfo: orNull(found.shareholders) }
      : null
  },
  save: call => {
    const { id, ...fields } = call.input
    const incubator = wall.find(fields.enterpriseId)
    // Also catches an unknown enterpriseId, where incubator is undefined.
    if (incubator?.intoType !== 1) refuse('请选择一个企业')
    if (!fields.itemName || !fields.contactUserName || !fields.contactUserPhone) refuse('请完善表单信息')
    const known = id ? changeable(call, id) : undefined
    if (known && known.info.enterpriseId !== incubator.id) refuse('该申请属于另一个孵化器')
    // Carries the review state over from the stored application, so that input cannot change it.
    // The defaults make a new application a draft; they replace only undefined, so a stored null
    // stays null. A refused application keeps its status 3 here until the annexes are saved.
    const { auditStatus = null, auditNote = null, createTime = now(), isFinish = 0 } = known?.info ?? {}
    const info = { ...fields, enterpriseName: incubator.enterpriseName, auditStatus, auditNote, createTime, isFinish }
    // Replaces the form as a whole: a field missing from the input is gone afterwards, while
    // members, shareholders and annexes stay.
    if (known) known.info = info
    return (known ?? applications.add({ userId: call.me.id, info, members: [], shareholders: [], annexes: {} })).id
  },
  findPageList: ({ me, input }) =>
    page(
      applications
        .where({ userId: me.id })
        .filter(({ info }) => info.isFinish === input.isFinish)
        .map(shown),
      input,
    ),
})

resource(memberApi, {
  save: ({ me, input: { itemId, info } }) => {
    if (!info.length) refuse('请添加主要成员信息')
    // The list sent replaces the stored one, so it has to contain the members to keep as well as
    // the new ones.
    changeable({ me }, itemId).members = stored(info, itemId)
  },
})

resource(shareholderApi, {
  save: ({ me, input: { itemId, info } }) => {
    if (!info.length) refuse('请添加股东信息')
    changeable({ me }, itemId).shareholders = stored(info, itemId)
  },
})

resource(annexApi, {
  save: ({ me, input }) => {
    const { info, members, annexes } = changeable({ me }, input.itemId)
    // Members must have been saved before the application can be submitted; shareholders are not
    // checked.
    if (!members.length) refuse('请添加主要成员信息')
    // Keep the stored files where a field is empty: the app's form always starts without files, so an empty field does
    // not mean that the user has deleted them.
    Object.assign(annexes, Object.fromEntries(Object.entries(input).filter(([, files]) => files !== '[]')))
    // Submits the application: a draft or a refused one becomes waiting, the old review note is
    // cleared, and createTime now tells when it was sent in.
    Object.assign(info, { isFinish: 1, auditStatus: waiting, auditNote: null, createTime: now() })
  },
})

plainOperation('GET', '/residence/common/apply', ({ text }) => {
  // An unknown or missing area still gets a page, with a general title.
  const title = `${areas.find(text('areaId'))?.areaName ?? '园区'}入驻申请`
  return webPage(
    title,
    html`<h1>${title}</h1>
      <p>请打开 Kestrine+，在“服务”中选择“入驻园区”填写申请。</p>`,
  )
})

/**
 * Makes a step that leads from waiting to the given status: decide(passed) turns 0 into 2 and
 * stores the note. Drafts do not qualify, as their status is null.
 */
const decide = (auditStatus: number) => ({
  when: ({ info }: Application) => info.auditStatus === waiting,
  ask: '审核意见',
  run: ({ info }: Application, auditNote: string) => void Object.assign(info, { auditStatus, auditNote }),
})
steps('入驻申请', applications, ({ info }) => `${info.itemName} → ${info.enterpriseName}`, {
  通过: decide(passed),
  拒绝: decide(refused),
})

recordsEntry('入驻申请记录', 'park-service', '/pages/home/about-park/records', { menuCode: 'settle-in-records' })
