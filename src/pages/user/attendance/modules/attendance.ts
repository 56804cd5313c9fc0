import type { AttendanceRecord } from '@/api/smartProjectClockInAll'
import type { CodeLabel } from '@/common/codeTable'
import { openPage } from '@/platform'

const labels = {
  createTime: '打卡时间',
  projectName: '人员项目名称',
  userName: '用户名称',
  userCode: '用户编码',
  departmentName: '部门名称',
  clockInProjectName: '打卡项目名称',
  deviceName: '设备名称',
  deviceSn: '设备序列号',
  note: '备注',
}

export type AttendanceField = keyof typeof labels

/** The fields that the list and the detail page show below a record's time and status. */
export const wholeRecord: AttendanceField[] = [
  'projectName',
  'userName',
  'userCode',
  'departmentName',
  'clockInProjectName',
  'deviceName',
  'deviceSn',
  'note',
]

/** The label and content of each of the given fields, as properties for `<box-row>`. */
export const attendanceRows = (record: AttendanceRecord, fields: readonly AttendanceField[]) =>
  fields.map(field => ({ label: labels[field], content: record[field] }))

export const attendanceStatus = ({ status }: AttendanceRecord): CodeLabel =>
  Number(status) === 2 ? { label: '异常', tone: 'amber' } : { label: '正常', tone: 'green' }

export const openRecord = (record: AttendanceRecord) =>
  openPage('/pages/user/attendance/detail', { send: { channel2_attendance_detail: record } })
