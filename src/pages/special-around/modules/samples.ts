import { openPage, uncheckedAddress } from '@/platform'

/**
 * For links on the sample pages (`service-menu`, `rental-cars` and `mine`) to planned pages. Until these exist, a tap
 * shows the toast 页面不存在.
 */
export const openPlanned = (page: 'delicious/index' | 'project/detail' | 'order/index') =>
  openPage(uncheckedAddress(`/pages/special-around/${page}`))

export const samplePicture = (thing: string) => `./static/images/samples/${thing}.svg`

/** A successful answer with sample rows, for lists that have no operation in the backend. */
export const sampleReply = <Row>(data: Row[]) => Promise.resolve({ code: 200, msg: '', data })
