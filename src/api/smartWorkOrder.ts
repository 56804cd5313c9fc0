import { get, post, type PageQuery, type PageResult } from '@/util/request'

interface WorkOrderDraft {
  workOrderName: string
  enterpriseName: string
  realName: string
  /** The user's name in the current enterprise, even if the user has typed another one into the form as `realName`. */
  contacts: string
  mobile: string
  userId: string
  remark: string
  /** When the user wants the repair, as "yyyy-MM-dd HH:mm"; for an incident, when the user opened the form. */
  expectTime: string
  fileLength: number
}

interface IncidentDraft extends WorkOrderDraft {
  orderType: 1
  reportReason: string
}

export interface RepairDraft extends WorkOrderDraft {
  /**
   * How exactly the user chose the place: 1 only a building, 2 also a floor, 3 also a room. The ids of a floor or room
   * that was not chosen are empty.
   */
  pickFlag: number
  buildingId: string
  floorId: string
  /** The id of the room. */
  zoomId: string
  recordDetailUrl: string
}

export interface WorkOrder {
  id: string
  workOrderNo: string | null
  workOrderName: string | null
  /** 0 repair, 1 incident. */
  orderType: number | null
  /** 0 待派单, 1 待处理, 2/3/7 处理中, 4 拒单, 5 已完成, 6 挂单待确认, 8 已提交, 9 已打卡, 10 转单申请. Below 0: a draft, or not approved. */
  processStatus: number | null
  statusName: string | null
  createTime: string | null
  enterpriseName: string | null
  contacts: string | null
  mobile: string | null
  remark: string | null
  reportReason: string | null
  expectTime: string | null
  buildingName: string | null
  floorName: string | null
  zoomName: string | null
  /** The applicant's attachments, as JSON text. */
  recordDetailUrl: string | null
  /** A remark by the person who handles the work order. */
  markNote: string | null
  /** A report on the finished work, by the person who did it. */
  note: string | null
  /** Pictures of the finished work, by the person who did it, as JSON text. */
  finishUrl: string | null
  hangUpReason: string | null
  revokeReason: string | null
  trackingList: { taskTypeName: string | null; createTime: string | null }[] | null
  /** The user's rating of the finished work; -1 until there is one. */
  score: number | null
  evaluate: string | null
}

export const addOrder = post<IncidentDraft | RepairDraft>('/smartWorkOrder/addOrder')
/**
 * Lists the work orders whose status is among those in `processStatus`, such as "0,1"; all if it is empty or missing.
 */
export const list = post<PageQuery & { orderType: 0 | 1; processStatus?: string }, PageResult<WorkOrder>>(
  '/smartWorkOrder/list',
)
export const getOrderInfo = get<{ id: string }, WorkOrder | null>('/smartWorkOrder/getOrderInfo')
export const evaluateOrder = post<{ id: string; score?: number; evaluate?: string }>('/smartWorkOrder/evaluateOrder')
