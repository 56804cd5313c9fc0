import { openPage, uncheckedAddress } from '@/platform'

/**
 * Opens a page to which the sample shop (`service-menu`, `rental-cars` and `mine`) links, but which does not exist yet:
 * the user only sees the toast 页面不存在.
 */
export const openPlanned = (page: 'delicious/index' | 'project/detail' | 'order/index') =>
  openPage(uncheckedAddress(`/pages/special-around/${page}`))

export const samplePicture = (thing: string) => `./static/images/samples/${thing}.svg`

/** A successful answer with sample rows, for lists that have no operation in the backend. */
export const sampleReply = <Row>(data: Row[]) => Promise.resolve({ code: 200, msg: '', data })
