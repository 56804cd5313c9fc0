/*
 * Fills the collection of discussion topics from a short table; a topic with no picture subject
 * gets neither a banner nor a read count.
 */
import type * as api from '@/api/momentTopic'
import { collection, picturePath } from '../kit'

/**
 * The sample moments refer to these rows by position, so `topic: 0` means the first one. Add new
 * topics at the end, or the moments move to other topics.
 */
const samples: [name: string, subject: string | null, summary: string | null][] = [
  ['水岸市集', 'circus-tent', '每月一次，把小店、乐队和邻居都请到水边。\n晒出你淘到的好东西。'],
  ['午休去哪儿', 'deciduous-tree', '一个小时能走多远？分享你的午间路线和安静角落。'],
  ['园区运动搭子', 'badminton', '羽毛球、夜跑、飞盘，缺人就在这里喊一声。'],
  ['省电小发明', 'light-bulb', '让办公室少用一度电的点子，再小也值得说。'],
  ['我的工位', 'laptop', '一天待得最久的两平方米，你是怎么布置的？'],
  ['新城美食地图', 'steaming-bowl', '步行十五分钟以内，哪一家值得排队。'],
  ['周末带娃', 'teddy-bear', '附近的公园、展览和亲子课，去过的来说说。'],
  ['通勤路上的歌', 'headphone', '今天早上，你的耳机里在放什么？'],
  ['闲置换新', 'package', '用不上的显示器和没拆封的书，给它们找个新工位。'],
  ['园区的猫', 'cat', '大橘、三花和煤球的日常。请勿投喂人类食物。'],
  ['加班晚餐', 'bento-box', '八点以后还亮着灯的店。'],
  ['第一次创业', 'rocket', '注册、招人、第一张订单：过来人的经验都在这里。'],
  ['求推荐牙医', null, null],
]

/**
 * Read counts fall by 217 with each row: the first topic has 2860, the twelfth 2860 - 11 * 217 =
 * 473.
 */
export const topics = collection<Omit<api.MomentTopic, 'joinCount'>>('moment-topic', () =>
  samples.map(([topicName, subject, topicSummary], index) => ({
    topicName,
    topicSummary,
    topicImg: subject && picturePath(subject, 'banner'),
    readCount: subject ? 2860 - index * 217 : null,
  })),
)
