import * as api from '@/api/momentActivity'
import { at, collection, day, page, picturePath, resource } from '../kit'

type Sample = [activityName: string, subject: string, tag: string, address: string, days: number, applyCount?: number]

const samples: Sample[] = [
  ['水岸夜跑 5 公里', 'person-running crescent-moon', '运动', '新城水岸广场', 3, 86],
  ['手冲咖啡入门课', 'hot-beverage beans', '美食,课程', '2 号楼一层咖啡吧', 5, 24],
  ['园区羽毛球联赛决赛', '', '运动', '职工之家球馆', 6],
  ['创业者晚餐：第一笔订单从哪来', 'fork-and-knife-with-plate wine-glass', '交流', '5 号楼顶层', 8, 41],
  ['亲子植物拓印', 'herb maple-leaf', '亲子,课程', '屋顶农场', 9, 30],
  ['露天电影《海边的来信》', 'film-projector popcorn', '交流', '中央草坪', -2, 120],
  ['低碳市集摊主招募', 'basket carrot', '市集', '新城水岸广场', -6, 38],
]

const activities = collection<api.MomentActivity>('moment-activity', () =>
  samples.map(([activityName, subject, tag, address, days, applyCount]) => ({
    activityName,
    tag,
    address,
    cover: subject ? picturePath(subject, 'portrait') : null,
    startTime: at(days, '19:00'),
    activityTime: `${day(days)} 19:00 至 21:00`,
    needApply: applyCount ? 1 : 0,
    activityStatus: days > 0 ? 1 : 2,
    applyCount: applyCount ?? 0,
  })),
)

resource(api, {
  findActivityList: ({ input }) => {
    const { keyword = '', tag = '' } = input
    return page(
      activities.rows.filter(row => row.activityName.includes(keyword) && row.tag.includes(tag)),
      input,
    )
  },
  getSearchTags: () => [...new Set(activities.rows.flatMap(({ tag }) => tag.split(',')))],
})
