/*
 * Opens the settling-in, parking payment and epidemic pages. No backend request is needed here:
 * the data is either fixed or an id derived with idOf.
 */
import { idOf, people } from '../../../sandbox/kit'
import { visits } from '../visit'

/**
 * Both epidemic visits send this same address, so only the person and the taps differ between
 * them.
 */
const scanned = { 'visitor-address': { passAddress: '0012' } }

export default visits({
  '/pages/home/about-park/settled-area': [{ sees: '申请流程' }, { taps: ['齐物数据', '下一步'], sees: '意向孵化器:' }],
  '/pages/home/about-park/records': { taps: ['查看更多'] },
  '/pages/home/about-park/add-member': {},
  '/pages/home/about-park/add-sharholder': {},
  '/pages/home/search-parking/pay-success': {
    query: { orderId: idOf('parking-stay/3'), sysParkingId: idOf('car-park/2') },
    sees: '联系电话',
  },
  '/pages/home/epidemic-situation/index': [
    { send: scanned, taps: ['取消'], sees: '疫情通行证' },
    { as: people.su, send: scanned, sees: '身份证号:' },
  ],
})
