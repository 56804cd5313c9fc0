/*
 * Routes of two pages, keyed by their paths below `/pages/hong-kong`.
 */
import { routesOf } from './routesOf'

export default routesOf('/pages/hong-kong', {
  index: { title: '港味服务', still: true },
  'fine-food': { title: '港式美食', pullDown: true },
})
