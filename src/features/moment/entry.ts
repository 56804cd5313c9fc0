import type { MomentEntry, MomentPost } from '@/api/moment'

export const defaultHead = './static/images/home/default-head.png'

/** When and from where a moment or a comment was written. */
export const originOf = ({ createTime, ipRegion }: MomentEntry) =>
  `${createTime?.slice(0, 16) ?? ''}${ipRegion ? ` 来自${ipRegion}` : ''}`

const kinds: Partial<Record<number, 'img' | 'video'>> = { 2: 'img', 3: 'video' }

export const mediaOf = ({ mediaList, contentType }: MomentPost) => ({ files: mediaList, kind: kinds[contentType] })
