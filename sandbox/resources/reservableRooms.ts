/*
 * Works out the bookable venues of an area from one fixed table. A call of venuesIn combines each
 * row with a place from floorOf, ids derived from its position, and default booking rules that the
 * row may override. The venues are rebuilt on every call and not stored here, so a change made to
 * a returned venue is gone at the next call.
 */
import type { ReservableRoom } from '@/api/reservation'
import { day, idOf, phonesOf, picture } from '../kit'
import { dictionaryOf } from './dictionary'
import { floorOf } from './meetingRooms'

dictionaryOf(14, { 1: '会议室', 2: '报告厅', 3: '培训室', 4: '展厅', 5: '活动场地' })

const samples = (): [
  name: string,
  type: number,
  members: number,
  useType: string | null,
  subject: string | null,
  rest?: Partial<ReservableRoom>,
][] => [
  [
    '云谷路演厅',
    2,
    120,
    '项目路演、产品发布、行业沙龙、投融资对接会与媒体见面会',
    'microphone film-projector',
    { confirmInfo: '请提前 15 分钟到场调试设备，场内禁止饮食。' },
  ],
  ['共享大会议室', 1, 30, '跨部门会议、客户汇报', 'desktop-computer chair'],
  [
    '多功能报告厅',
    2,
    260,
    '年会、论坛',
    'performing-arts speaker-high-volume',
    {
      hasAttachment: 1,
      demandValue: '["LED 大屏","无线话筒","签到台","茶歇"]',
      confirmInfo: '大型活动须提交现场布置图。',
    },
  ],
  ['创客培训室', 3, 48, '培训、工作坊', 'graduation-cap laptop'],
  ['屋顶花园', 5, 80, '团建、露天酒会', 'potted-plant tulip', { suspendBeginDate: day(-3), suspendEndDate: day(20) }],
  ['艺术展厅', 4, 100, '作品展、品牌快闪', 'framed-picture artist-palette', { chargeId: null }],
  ['直播间', 5, 6, '直播、课程录制', 'movie-camera studio-microphone', { demandValue: '[]' }],
  [
    '贵宾接待室',
    1,
    12,
    '商务接待',
    'couch-and-lamp teacup-without-handle',
    { suspendBeginDate: day(2), suspendEndDate: day(4) },
  ],
  ['备用活动室', 5, 20, null, null, { device: null, managerPhone: null, floor: null }],
  ['阶梯教室', 3, 90, '公开课、宣讲会', 'books bar-chart'],
  ['科技展示中心', 4, 60, '成果展示、参观接待', 'robot rocket'],
]

/**
 * Bookings keep this id and are matched against venues built later, so it must depend on nothing
 * but area and position. Insert new samples at the end: moving a row changes the ids after it.
 */
const venueId = (areaId: string, index: number) => idOf(`venue/${areaId}/${index}`)

export const venuesIn = (areaId: string) =>
  samples().map(([roomName, type, members, useType, subject, rest], index) => {
    // The address is split off because it goes out as floor; the other place fields are passed on
    // under their own names.
    const { address, ...place } = floorOf(areaId, index)
    // The sample's own fields are spread last, so that they can switch off a default, as the art
    // gallery does with a null chargeId.
    return {
      ...place,
      roomId: venueId(areaId, index),
      publicType: String(type),
      roomName,
      roomImg: subject && picture(subject),
      members,
      useType,
      device: members > 50 ? 'LED 显示屏、专业音响、无线话筒 4 支、舞台灯光、演讲台、千兆网络' : '投影仪、音响、白板',
      floor: address,
      managerPhone: phonesOf('parkAdmin'),
      configureId: idOf(`venue-rules/${index}`),
      chargeId: idOf(`venue-charge/${index}`),
      suspendBeginDate: null,
      suspendEndDate: null,
      demandValue: null,
      hasAttachment: 0,
      confirmInfo: null,
      ...rest,
    }
  })
