import * as api from '@/api/momentTopic'
import { collection, page, picturePath, resource } from '../kit'

export const topics = collection<api.MomentTopic>('moment-topic', () =>
  [
    ['水岸市集', 'circus-tent'],
    ['午休去哪儿', 'deciduous-tree'],
    ['园区运动搭子', 'badminton'],
    ['省电小发明', 'light-bulb'],
    ['我的工位', 'laptop'],
    ['新城美食地图', 'steaming-bowl'],
    ['周末带娃', 'teddy-bear'],
    ['通勤路上的歌', 'headphone'],
    ['闲置换新', 'package'],
    ['园区的猫', 'cat'],
    ['加班晚餐', 'bento-box'],
    ['第一次创业', 'rocket'],
    ['求推荐牙医', 'tooth'],
  ].map(([topicName, subject]) => ({ topicName, topicImg: picturePath(subject) })),
)

resource(api, {
  findTopicList: ({ input }) => {
    const { tag, keyword = '' } = input
    const found = topics.rows.filter(({ topicName }) => topicName.includes(keyword))
    return page(tag === 'today' ? found.slice(0, 7) : found, input)
  },
})
