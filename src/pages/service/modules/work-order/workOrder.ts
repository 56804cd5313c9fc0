/*
 * Derives what the pages show of a work order from its record.
 */
import type { WorkOrder } from '@/api/smartWorkOrder'
import { isCode } from '@/common/codeTable'

export const isFinished = ({ statusName }: WorkOrder) => statusName === '已完成'
export const isUnrated = ({ score }: WorkOrder) => isCode(score, -1)

export const trackingSteps = ({ trackingList }: WorkOrder) =>
  (trackingList ?? []).map(({ taskTypeName, createTime }) => ({ title: taskTypeName, time: createTime }))

/**
 * Without a building, the floor and zone are left out too; a missing floor or zone adds nothing.
 */
export const placeText = ({ buildingName, floorName, zoomName }: WorkOrder) =>
  buildingName ? [buildingName, floorName, zoomName].join('') : '未知'
