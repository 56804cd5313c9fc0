import type { MomentEntry, MomentPost } from '@/api/moment'
import { formatDatetime } from '@/common/dates'

export const defaultHead = './static/images/home/default-head.png'

/** When and from where a post or a comment was written. */
export const originOf = ({ createTime, ipRegion }: MomentEntry) =>
  `${formatDatetime(createTime, 'yyyy-MM-dd HH:mm')}${ipRegion ? ` 来自${ipRegion}` : ''}`

const kinds: Partial<Record<number, 'img' | 'video'>> = { 2: 'img', 3: 'video' }

export const mediaOf = ({ mediaList, contentType }: MomentPost) => ({ files: mediaList, kind: kinds[contentType] })
