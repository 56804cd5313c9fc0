/*
 * Opens the pages of two post feeds: special-moment pages use posts from findMomentList, discover
 * pages use posts from circle.list. The comment and report visits first look up a post, since what
 * they send is built from it.
 */
import * as circle from '@/api/circle'
import { findMomentList, type MomentPost } from '@/api/moment'
import { findCommentList } from '@/api/momentComment'
import { findTopicList } from '@/api/momentTopic'
import { first, firstPage, visits, type Opener } from '../visit'

const moment = (fits?: (post: MomentPost) => unknown) => first(findMomentList({ ...firstPage, tag: 'new' }), fits)
/**
 * The name serves as a search keyword and the result is not compared with it, so it must be
 * distinct enough to bring up the wanted topic first.
 */
const topic = (topicName: string) => async () => ({
  'channel2-special-moment-topic': await first(findTopicList({ ...firstPage, tag: 'hot', keyword: topicName })),
})
/**
 * Posts are picked by audioType after the area filter. The report visit relies on the default of
 * 1; the comment page is opened with 1 and with 2.
 */
const circlePost = ({ areaId }: Opener, audioType = 1) =>
  first(circle.list({ ...firstPage, areaId }), post => post.audioType === audioType)

export default visits({
  '/pages/special-moment/detail': [
    { send: async () => ({ 'channel2-special-moment-detail': await moment() }), sees: '共3条回复' },
    { send: async () => ({ 'channel2-special-moment-detail': await moment(post => post.contentType === 3) }) },
  ],
  '/pages/special-moment/comment': {
    // Two requests in sequence: the comment list can only be asked for once the post's id is
    // known.
    send: async () => ({
      'channel2-special-moment-comment': await first(findCommentList({ ...firstPage, momentId: (await moment()).id })),
    }),
  },
  '/pages/special-moment/topic': [{ send: topic('午休去哪儿') }, { send: topic('求推荐牙医') }],
  '/pages/special-moment/topic-records': {},
  '/pages/special-moment/mine': {},
  '/pages/special-moment/add': { send: { 'channel2-special-moment-add': {} }, sees: '#水岸市集' },
  '/pages/special-moment/report': {
    // A report joins the id of the post with the details of the visitor who files it.
    send: async ({ me }) => ({
      'channel2-special-moment-report': {
        recordType: 1,
        recordId: (await moment()).id,
        userId: me.id,
        userName: me.nickName,
        userImg: me.headPortrait,
        phone: me.phone,
      },
    }),
    taps: ['其他'],
  },
  '/pages/discover/moment/publish': {},
  '/pages/discover/moment/comment': [1, 2].map(audioType => ({
    send: async (opener: Opener) => ({ 'channel2-moment-comment': await circlePost(opener, audioType) }),
  })),
  '/pages/discover/moment/report': { send: async opener => ({ 'channel2-moment-report': await circlePost(opener) }) },
})
