/*
 * Handles requests to take goods out of the building, which need two approvals. A plan starts at
 * status 0; the enterprise moves it to 1 or rejects it with 3, then the property management moves
 * it to 2 or 3. The API covers filing, reading and the enterprise's decision, while the property's
 * decision is made only through the steps near the end. API and steps share the functions that
 * write a decision.
 */
import * as api from '@/api/releasePlan'
import { storedFiles } from '@/common/files'
import {
  at,
  collection,
  enterprises,
  hasRole,
  now,
  numberOf,
  page,
  people,
  picture,
  recordsEntry,
  refuse,
  requireRole,
  resource,
  staff,
  steps,
  type StaffName,
} from '../kit'
import { placeNames } from './building'

type Plan = api.ReleasePlanFields & { userId: string; status: number }

/**
 * The position is the plan's status, so the order must not change.
 */
const labels = ['待审核', '已确认', '已通过', '已拒绝']
/**
 * Spread first into every plan, so that each decision field exists as null until a later value
 * replaces it.
 */
const undecided = {
  sn: null,
  enterpriseUserName: null,
  reason: null,
  confirmTime: null,
  verifyBy: null,
  content: null,
  verifyTime: null,
}
/**
 * Keeps at most the last ten digits of the number; a shorter one is not padded.
 */
const serialOf = (name: string) => `FX${String(numberOf(name)).slice(-10)}`

const samples: [who: StaffName, article: string, count: number, why: string, status: number, subjects: string[]][] = [
  ['chen', '测试用显示器', 2, '屏幕出现竖线，送厂商售后检修', 0, ['desktop-computer']],
  ['lin', '展会物料', 6, '参加本周的智能硬件展，展后运回', 0, ['package', 'framed-picture']],
  ['lin', '演示用笔记本电脑', 3, '带到客户现场做交付培训', 2, ['laptop', 'laptop package']],
  ['lin', '办公椅', 12, '旧椅子捐赠给社区图书室', 1, ['chair']],
  ['chen', '彩色激光打印机', 1, '租赁到期，退还供应商', 2, ['printer']],
  ['lin', '机房备用服务器', 1, '搬到分公司临时使用', 3, []],
]

const plans = collection<Plan>('releasePlan', () =>
  samples.map(([who, article, releaseNum, releaseReason, status, subjects], index) => {
    // Each sample was decided one day earlier than the one before: index 2 gives -3, index 4 gives
    // -5. The first four ask for release tomorrow, the others for the day after their decision, so
    // index 4 has -4. The conditional spreads below add nothing when their condition is false.
    const days = -1 - index
    return {
      ...undecided,
      userId: staff[who].id,
      enterpriseId: enterprises.yungu.id,
      company: enterprises.yungu.name,
      buildingName: '3 号楼',
      floorName: '12 层',
      roomName: subjects.length ? '1206' : null,
      article,
      releaseNum,
      releaseBy: staff[who].name,
      approveTime: at(index < 4 ? 1 : days + 1, '15:00'),
      releaseReason,
      image: subjects.length ? picture(subjects) : null,
      status,
      ...(status > 0 && {
        enterpriseUserName: people.lin.name,
        reason: status === 3 ? '请先完成数据清除并附上照片' : '情况属实，同意放行',
        confirmTime: at(days, '10:20'),
      }),
      ...(status === 2 && {
        sn: serialOf(article),
        verifyBy: people.zhou.name,
        content: '请走货梯，从南门出园',
        verifyTime: at(days, '14:05'),
      }),
    }
  }),
)

const listed = (plan: Plan) => ({ ...plan, approveStatus: plan.status, approveStatusName: labels[plan.status] })

/**
 * Does not look at the present status. Callers must make sure that the plan is still at 0, as
 * verify and the steps do.
 */
function decideForEnterprise(plan: Plan, isApproved: boolean, enterpriseUserName: string, reason: string) {
  Object.assign(plan, { status: isApproved ? 1 : 3, enterpriseUserName, reason, confirmTime: now() })
}

/**
 * A serial number is given only on approval. After a rejection sn stays null, since nothing
 * earlier in the process sets it.
 */
function decideForProperty(plan: Plan, isApproved: boolean, content: string) {
  const outcome = isApproved ? { status: 2, sn: serialOf(plan.id) } : { status: 3 }
  Object.assign(plan, { ...outcome, verifyBy: people.zhou.name, content, verifyTime: now() })
}

resource(api, {
  create: ({ me, member, input }) => {
    const { enterpriseId, enterpriseName } = member()
    const { article, releaseNum, releaseBy, approveTime, releaseReason, image } = input
    const place = placeNames(input.buildingId, input.floorId, input.roomId)
    // Written as a negated comparison so that a missing or non-numeric count is refused too;
    // releaseNum < 1 would be false for undefined.
    if (!place.buildingName || !article || !releaseBy || !releaseReason || !(releaseNum >= 1))
      refuse('请填写完整的放行信息')
    // Seconds are required: 2026-01-05 15:00:00 passes, 2026-01-05 15:00 does not.
    if (!/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/.test(approveTime)) refuse('放行时间格式有误')
    if (!storedFiles(image).length) refuse('请上传物品照片')
    // Picks the fields by name, so a status or user id in the input can't get into the plan.
    const asked = { article, releaseNum, releaseBy, approveTime, releaseReason, image, ...place }
    plans.add({ ...undecided, ...asked, userId: me.id, enterpriseId, company: enterpriseName, status: 0 })
  },
  list: call => {
    const { enterpriseId } = call.member()
    // Approvers see the plans of the whole enterprise, others only their own. This needs where to
    // treat an undefined value as no condition.
    const userId = hasRole(call, 'approver', enterpriseId) ? undefined : call.me.id
    return page(plans.where({ enterpriseId, userId, status: call.input.approveStatus }).map(listed), call.input)
  },
  ownerList: ({ me, input }) =>
    page(plans.where({ userId: me.id, enterpriseId: input.enterpriseId }).map(listed), input),
  infoById: call => {
    const plan = plans.get(call.id)
    // Applicants may read their own plan without a role; everybody else must be an approver in the
    // plan's enterprise.
    if (plan.userId !== call.me.id) requireRole(call, 'approver', plan.enterpriseId)
    // Here approveStatus is the label itself, whereas the lists give the number and put the label
    // into approveStatusName.
    return { ...plan, approveStatus: labels[plan.status] }
  },
  verify: call => {
    const { verifyStatus, verifyInfo } = call.input
    const plan = plans.get(call.id)
    requireRole(call, 'approver', plan.enterpriseId)
    if (plan.status !== 0) refuse('该申请已审核')
    if (!verifyInfo) refuse('审核意见不能为空')
    // Only verifyStatus 1 approves; any other value rejects. The name recorded is the one the
    // caller has in the plan's enterprise.
    decideForEnterprise(plan, verifyStatus === 1, call.member(plan.enterpriseId).realName, verifyInfo)
  },
})

const isNew = ({ status }: Plan) => status === 0
const isConfirmed = ({ status }: Plan) => status === 1

// The conditions keep the order of the two decisions: the property's steps apply only once the
// enterprise has confirmed.
steps('物品放行', plans, plan => `${plan.releaseBy}：${plan.article} × ${plan.releaseNum}`, {
  企业确认: { when: isNew, run: plan => decideForEnterprise(plan, true, '企业管理员', '同意放行') },
  企业拒绝: { when: isNew, ask: '审核意见', run: (plan, text) => decideForEnterprise(plan, false, '企业管理员', text) },
  物业通过: { when: isConfirmed, run: plan => decideForProperty(plan, true, '请向门岗出示放行码') },
  物业拒绝: { when: isConfirmed, ask: '审核意见', run: (plan, text) => decideForProperty(plan, false, text) },
})

recordsEntry('物品放行记录', 'goods-pass', '/pages/home/goods-pass/records', { for: 'member' })
