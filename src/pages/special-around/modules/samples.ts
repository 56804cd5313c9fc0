import { openPage, uncheckedAddress } from '@/platform'

/** The sample shop links to pages that don't exist yet; the page stack refuses them. */
export const openPlanned = (page: 'delicious/index' | 'project/detail' | 'order/index') =>
  openPage(uncheckedAddress(`/pages/special-around/${page}`))

export const samplePicture = (thing: string) => `./static/images/samples/${thing}.svg`

/** A successful answer with sample rows, for lists that have no operation in the backend. */
export const sampleReply = <Row>(data: Row[]) => Promise.resolve({ code: 200, msg: '', data })
