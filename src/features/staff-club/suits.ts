/**
 * The two kinds of bookings (`suitType`) that share the components in this folder: `club` is for the staff club (职工之家),
 * `common` for resources of other providers (公共资源).
 */
export const suits = {
  club: {
    suitType: 0,
    slotChannel: 'channel2_reserve-list',
    settlement: '/pages/enterprise/gym-reservation/settlement',
    settlementChannel: 'channel-key2_gym-reservation_settlement',
    success: '/pages/enterprise/gym-reservation/reserve-success',
    records: '/pages/enterprise/gym-reservation/record',
    detail: '/pages/enterprise/gym-reservation/detail',
    detailChannel: 'channel2_gym-reservation_detail',
  },
  common: {
    suitType: 1,
    slotChannel: 'channel2_common-resource_reserve-resource',
    settlement: '/pages/service/common-resource/settlement',
    settlementChannel: 'channel2_common-resource_settlement',
    success: '/pages/service/common-resource/reserve-success',
    records: '/pages/service/common-resource/records',
    detail: '/pages/service/common-resource/detail',
    detailChannel: 'channel2_common-resource_detail',
  },
} as const

export type Suit = keyof typeof suits
