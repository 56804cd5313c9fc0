import * as api from '@/api/consumerUserIntegral'
import { at, collection, day, listPage, now, people, resource } from '../kit'

interface Point {
  id: string
  userId: string
  /**
   * What the point was earned with: 1 signing in to the app (登录), 2 the daily check-in (签到), 3 using the app on that
   * day (日活跃度).
   */
  integralType: number
  integral: number
  createTime: string
}

const points = collection<Point>('point', () =>
  Array.from({ length: 20 }, (_, days) => [
    { userId: people.lin.id, integralType: 2, integral: 1, createTime: at(-1 - days, '09:02') },
    { userId: people.lin.id, integralType: 3, integral: 1, createTime: at(-1 - days, '08:41') },
  ]).flat(),
)

resource(api, {
  /** Grants a point, at most once a day for each `integralType`. Returns 1 if it was granted, and 0 if not. */
  addIntegral: ({ me, input }) => {
    const { integralType } = input
    if (![1, 2, 3].includes(integralType)) return 0
    if (points.where({ userId: me.id, integralType }).some(point => point.createTime.startsWith(day()))) return 0
    points.add({ userId: me.id, integralType, integral: 1, createTime: now() })
    return 1
  },
  getRewardRecords: ({ me, input }) => {
    const mine = points.where({ userId: me.id })
    return { ...listPage(mine, input), sum: mine.reduce((sum, point) => sum + point.integral, 0) }
  },
})
