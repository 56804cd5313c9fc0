import type { WorkOrder } from '@/api/smartWorkOrder'
import type { CodeLabel, Tone } from '@/common/codeTable'
import { isCode } from '@/common/codeTable'

const tones: Record<number, Tone> = {
  [-4]: 'grey',
  [-3]: 'red',
  [-2]: 'grey',
  0: 'amber',
  1: 'amber',
  4: 'red',
  5: 'green',
}

/** The words are the backend's own. */
export const orderStatus = ({ statusName, processStatus }: WorkOrder): CodeLabel => ({
  label: statusName ?? '',
  tone: tones[processStatus ?? NaN] ?? 'gold',
})

export const isFinished = ({ statusName }: WorkOrder) => statusName === '已完成'
export const isUnrated = ({ score }: WorkOrder) => isCode(score, -1)

export const trackingSteps = ({ trackingList }: WorkOrder) =>
  (trackingList ?? []).map(({ taskTypeName, createTime }) => ({ title: taskTypeName, time: createTime }))

export const placeText = ({ buildingName, floorName, zoomName }: WorkOrder) =>
  buildingName ? [buildingName, floorName, zoomName].join('') : '未知'
