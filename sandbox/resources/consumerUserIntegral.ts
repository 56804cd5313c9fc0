import * as api from '@/api/consumerUserIntegral'
import { at, collection, day, listPage, now, people, resource } from '../kit'

interface Point {
  id: string
  userId: string
  /** 1 login, 2 sign-in, 3 daily activity. */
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
  /** Each kind once a day; `data` 0 says that today's is already there. */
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
