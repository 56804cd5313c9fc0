/*
 * Keeps the sample training devices, lets managers search them and change their status, and lists
 * the devices of a business with the number in use. A device knows only its offer, through which
 * its business is found.
 */
import * as api from '@/api/mpBodyBuildingDevice'
import { collection, mentions, numberOf, page, refuse, requireRole, resource } from '../kit'
import { offerId, offers } from './mpHaircutTony'

/**
 * `count` is the number of devices to create, so 6 gives 跑步机 1 号 to 跑步机 6 号.
 */
const kinds: [offer: string, name: string, type: string, count: number][] = [
  ['器械训练区', '跑步机', '有氧', 6],
  ['器械训练区', '椭圆机', '有氧', 3],
  ['器械训练区', '划船机', '有氧', 2],
  ['器械训练区', '深蹲架', '力量', 2],
  ['器械训练区', '卧推架', '力量', 2],
  ['瑜伽小班', '普拉提床', '塑形', 3],
]

/**
 * The fourth device of a kind gets status 2, which only 跑步机 has enough devices for.
 */
const devices = collection<api.StaffClubDevice & { sourceId: string; type: string }>('club-device', () =>
  kinds.flatMap(([offer, name, type, count]) =>
    Array.from({ length: count }, (_, index) => ({
      sourceId: offerId(offer),
      deviceName: `${name} ${index + 1} 号`,
      type,
      usingStatus: index === 3 ? 2 : numberOf(`${name}${index}`) % 2,
    })),
  ),
)

resource(api, {
  findPageList: call => {
    requireRole(call, 'clubManager')
    const { sourceId, usingStatus, keyword } = call.input
    // `Number('')` is 0, so an empty filter must become undefined or it would select status 0.
    const found = devices
      .where({ sourceId, usingStatus: usingStatus === '' ? undefined : Number(usingStatus) })
      .filter(({ deviceName, type }) => mentions(keyword, deviceName, type))
    return page(found, call.input)
  },
  updateStatus: call => {
    requireRole(call, 'clubManager')
    const status = Number(call.text('status'))
    if (![0, 1, 2].includes(status)) refuse('设备状态有误')
    devices.get(call.id).usingStatus = status
  },
  // `usingTotal` counts status 1 in the whole list, not just on the requested page.
  businessDevices: ({ text, input }) => {
    const found = devices.rows.filter(({ sourceId }) => offers.get(sourceId).businessId === text('businessId'))
    const usingTotal = found.filter(({ usingStatus }) => usingStatus === 1).length
    return { ...page(found, input), peopleTotal: usingTotal, usingTotal }
  },
})
