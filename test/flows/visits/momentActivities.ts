/*
 * Opens the activity pages on activities found by keyword and on orders found by status. Both
 * opening and orderIn return a function, so no request is made until the visit calls it.
 */
import { findActivityList } from '@/api/momentActivity'
import { findActivityOrderList } from '@/api/momentActivityOrder'
import { first, firstPage, visits } from '../visit'

const activity = (keyword: string) => first(findActivityList({ ...firstPage, keyword }))
const opening = (keyword: string) => async () => ({ channel2_moment_activity_detail: await activity(keyword) })
/**
 * The list is requested without a status and matched here, so an order in that status must be on
 * the requested page.
 */
const orderIn = (status: number) => async () => ({
  channe_moment_activity_order_detail: await first(findActivityOrderList(firstPage), order => order.status === status),
})

export default visits({
  '/pages/special-moment/activity/activity-detail': [
    { send: opening('创业者晚餐'), sees: '已报名', taps: ['联系人：周岚13800138007'] },
    { send: opening('咖啡'), taps: ['须知：凭入场码签到'] },
  ],
  '/pages/special-moment/activity/activity-apply': {
    send: async () => ({ channel2_moment_activity_apply: { ...(await activity('咖啡')), tags: ['美食', '课程'] } }),
  },
  '/pages/special-moment/activity/order-records': {},
  '/pages/special-moment/activity/order-detail': [{ send: orderIn(3), sees: '剩余' }, { send: orderIn(2) }],
})
