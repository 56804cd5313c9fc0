/*
 * Takes reservations of parking spaces for visitors' cars, lists them and cancels them. A new one
 * is stored with status 0, the step at the end confirms it as 1, and cancelling sets 2. Each row
 * keeps the host's user id and enterprise id, and these two decide who may see or cancel it: the
 * host, or an approver of that enterprise.
 */
import * as api from '@/api/parkingReservation'
import { isGatePlate } from '@/common/checks'
import { isPast } from '@/common/dates'
import {
  at,
  collection,
  day,
  enterprises,
  listPage,
  recordsEntry,
  refuse,
  requireRole,
  resource,
  staff,
  statusStep,
  steps,
} from '../kit'

/**
 * The two added ids are what the list filters by and what cancelling checks.
 */
type Reservation = api.ParkingReservation & { userId: string; enterpriseId: string }

const sysParkingName = 'Orvane大厦停车场'

const samples: [name: string, plate: string, days: number, time: string, status: number, note: string | null][] = [
  ['王启明', '粤B6K218', 1, '10:00', 0, '洽谈年度采购合同'],
  ['赵一宁', '粤BD20915', 2, '14:30', 1, '产品演示与技术交流'],
  ['孙嘉禾', '粤A3M507', 3, '09:30', 2, '候选人面试'],
  ['刘思远', '粤S88Q21', -1, '15:00', 1, '送样机并现场调试'],
  ['吴桐', '粤B1T360', -3, '10:30', 1, '年度审计'],
  ['郑海', '粤BF07731', -6, '13:30', 2, '参观展厅'],
  ['冯悦', '湘A52H19', -9, '09:00', 1, '投资人来访'],
  ['许朗', '粤B9C042', -13, '16:00', 1, '法律顾问例会'],
  ['韩松', '粤L7W665', -18, '11:00', 1, '机房设备巡检'],
  ['唐果', '粤B2R873', -24, '14:00', 1, '拍摄企业宣传片'],
  ['曹正', '粤B5N190', -31, '10:00', 1, null],
]

const reservations = collection<Reservation>('parking-reservation', () =>
  samples.map(([custName, custCarnumber, days, time, status, invNote], index) => {
    // Rows 1, 5 and 9 belong to the second host and the rest to the first, so both have
    // reservations of their own.
    const host = index % 4 === 1 ? staff.chen : staff.lin
    // A sample without a note also has no department, because `invNote &&` passes the null on.
    return {
      sysParkingName,
      custName,
      custCarnumber,
      custTelephone: `139001390${10 + index}`,
      custResrvTime: at(days, time),
      status,
      invNote,
      invName: host.name,
      invPhone: host.phone,
      invDeptName: invNote && host.department,
      userId: host.id,
      enterpriseId: enterprises.yungu.id,
    }
  }),
)

resource(api, {
  placeResv: ({ me, member, input }) => {
    const { enterpriseId, realName, departmentName } = member(input.invCompanyId)
    // The input and the stored row spell the plate and the time differently, so both are renamed
    // here. The checks below and the rows use the stored spelling.
    const { custName, custTelephone, custCarNumber: custCarnumber, custReservTime: custResrvTime, invNote } = input
    if (!isGatePlate(custCarnumber)) refuse('车牌号不正确')
    // The visit is compared with today's date and not with the present hour.
    if (custResrvTime < day()) refuse('到访时间已过')
    // Pending and confirmed reservations block the same car at the same time, whoever made them. A
    // cancelled one does not, so the visit can be booked again.
    if (reservations.where({ custCarnumber, custResrvTime, status: [0, 1] }).length) refuse('该车辆在此时间已有预约')
    reservations.add({
      sysParkingName,
      custName,
      custTelephone,
      custCarnumber,
      custResrvTime,
      invNote,
      status: 0,
      invName: realName,
      invPhone: me.phone,
      invDeptName: departmentName,
      userId: me.id,
      enterpriseId,
    })
  },
  listParkingReservation: call => {
    const { enterpriseId } = call.input
    // Naming an enterprise opens the reservations of all its hosts, so it takes the approver role.
    // Without one, the list holds only the caller's own.
    if (enterpriseId) requireRole(call, 'approver', enterpriseId)
    return { data: listPage(reservations.where(enterpriseId ? { enterpriseId } : { userId: call.me.id }), call.input) }
  },
  placeCancelResv: call => {
    const reservation = reservations.get(call.id)
    // The host can cancel without a role; for anybody else the role is checked against the
    // enterprise stored on the row, not one taken from the input.
    if (reservation.userId !== call.me.id) requireRole(call, 'approver', reservation.enterpriseId)
    // Confirmed reservations can still be cancelled, but only until the time of the visit.
    if (reservation.status === 2 || isPast(reservation.custResrvTime)) refuse('该预约已不能取消')
    reservation.status = 2
  },
})

steps('车位预约', reservations, row => `${row.custName} ${row.custCarnumber} ${row.custResrvTime}`, {
  确认车位: statusStep('status', 0, 1),
})

recordsEntry('车位预约记录', 'parking', '/pages/enterprise/reserve-parking/records', { for: 'member' })
