import type * as api from '@/api/momentTopic'
import { collection, page, picturePath, resource, type CallOf } from '../kit'

export const topics = collection<api.MomentTopic>('moment-topic', () =>
  [
    '水岸市集',
    '午休去哪儿',
    '园区运动搭子',
    '省电小发明',
    '我的工位',
    '新城美食地图',
    '周末带娃',
    '通勤路上的歌',
    '闲置换新',
    '园区的猫',
    '加班晚餐',
    '第一次创业',
    '求推荐牙医',
  ].map(topicName => ({ topicName, topicImg: picturePath(topicName) })),
)

resource('/momentTopic', {
  'POST findPageList': ({ input }: CallOf<typeof api.findTopicList>) => {
    const { tag, keyword = '' } = input
    const found = topics.rows.filter(({ topicName }) => topicName.includes(keyword))
    return page(tag === 'today' ? found.slice(0, 7) : found, input)
  },
})
