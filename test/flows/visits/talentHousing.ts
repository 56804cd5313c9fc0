/*
 * Opens the talent housing pages. Three of them are visited twice, once as the usual visitor and
 * once as jiang, and must show different texts: a bound room or the building choice, a talent
 * title or none, the button to unbind or the one to bind. The detail pages get the first row of
 * their list.
 */
import { areaOptionList } from '@/api/talentArea'
import * as declarations from '@/api/talentRentUserApply'
import * as viewings from '@/api/talentReserve'
import * as bindings from '@/api/talentUserBindingRoom'
import { findPageListByApp } from '@/api/talentWorkOrder'
import { idOf } from '../../../sandbox/kit/ids'
import { day } from '../../../sandbox/kit/time'
import { people } from '../../../sandbox/people'
import { first, firstPage, visits } from '../visit'

export default visits({
  '/pages/service/talent-room-binding/index': [{ sees: '我的房间' }, { as: people.jiang, sees: '楼栋选择' }],
  '/pages/service/talent-room-binding/detail': {
    send: async () => ({ talent_room_binding_records: await first(bindings.findPageList(firstPage)) }),
    sees: '实木双人床',
  },
  '/pages/service/talent-room-binding/roomDetail': { query: { modelId: idOf('talent-asset/0') }, sees: '财务信息' },
  '/pages/service/talent-preferential-code/index': [
    { entry: 'talent-code', sees: '卓越工程师' },
    { as: people.jiang, sees: '暂未进行人才认定' },
  ],
  '/pages/service/talent-reserve-look/add': {
    // The page gets the whole area option, not just its id, together with a computed date.
    send: async () => ({
      'channel2_talent-reserve_look-submit': { areaInfo: await first(areaOptionList()), date: day(2) },
    }),
  },
  '/pages/service/talent-reserve-look/detail': {
    // onlySelf is set to 1 in the request, and no further check is made here on the row that comes
    // back.
    send: async () => ({
      'channel2_reserve-look_detail': await first(
        viewings.findPageList({ ...firstPage, handleStatus: -1, onlySelf: 1 }),
      ),
    }),
  },
  '/pages/home/talent-room/declare/index': [{ sees: '解绑' }, { as: people.jiang, sees: '去绑定' }],
  '/pages/home/talent-room/declare/detail': {
    send: async () => ({ channel2_talent_room_declare_detail: await first(declarations.findPageList(firstPage)) }),
  },
  '/pages/service/telent-work-order/detail': {
    // The phone number narrows the list to work orders of the person who makes the visit.
    send: async ({ me }) => ({
      'channel2_telent-work-order_detail': await first(findPageListByApp({ ...firstPage, phone: me.phone })),
    }),
  },
})
