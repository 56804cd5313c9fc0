/*
 * Serves published news as lists, a carousel and single items, counts views and likes, and lets an
 * operator take news down or publish it again. Stored rows pass through `shownTo`, which adds what
 * depends on the reader.
 */
import * as api from '@/api/newsRelease'
import { mark, page, refuse, resource, statusStep, steps, type Call } from '../kit'
import { comments, releases, type Liked, type Release } from './newsReleaseSamples'

const published = () => releases.where({ status: 3 })
export const releaseOf = (id: string) => published().find(row => row.id === id) ?? refuse('内容不存在或已下架')

/**
 * Takes the call first, so that the result can be handed straight to `map`.
 */
const shownTo =
  ({ me }: Call) =>
  ({ likedBy, ...row }: Release): api.NewsRelease => ({
    ...row,
    hasLike: likedBy.includes(me.id),
    commentNumShow: comments.where({ releaseId: row.id }).length,
  })

/**
 * `likeNum` includes likes that aren't in `likedBy`, so the listed ones are subtracted before the
 * change and added after it. A first like turns 236 into 236 - 0 + 1 = 237, and taking it back
 * gives 237 - 1 + 0 = 236.
 */
export function like(row: Liked, { me, text }: Call) {
  row.likeNum -= row.likedBy.length
  mark(row.likedBy, me, text('isLike') === '1')
  row.likeNum += row.likedBy.length
}

const pinnedFirst = (field: 'isTop' | 'hotTop') => (a: Release, b: Release) => b[field] - a[field]

resource(api, {
  findRotationList: call =>
    published()
      .filter(({ isRotation }) => isRotation)
      .map(shownTo(call)),
  findPageListApp: call => page(published().toSorted(pinnedFirst('isTop')).map(shownTo(call)), call.input),
  findHotList: call =>
    page(
      published()
        .toSorted((a, b) => pinnedFirst('hotTop')(a, b) || b.browseNum - a.browseNum)
        .map(shownTo(call)),
      call.input,
    ),
  // The requested video moves to the front, and the others keep their order because the sort is
  // stable.
  findVideoListApp: call => {
    const isWanted = ({ id }: Release) => Number(id === call.input.videoId)
    const videos = releases.where({ status: 3, contentType: 2 }).toSorted((a, b) => isWanted(b) - isWanted(a))
    return page(videos.map(shownTo(call)), call.input)
  },
  findById: call => shownTo(call)(releaseOf(call.id)),
  browse: ({ id }) => void (releaseOf(id).browseNum += 1),
  thumbUp: call => like(releaseOf(call.id), call),
})

steps(
  '新城资讯',
  releases,
  ({ title }) => title,
  {
    关闭评论: statusStep('isComment', 0, 1),
    下架: statusStep('status', 3, 4),
    重新发布: statusStep('status', 4, 3),
  },
  { isTool: true },
)
