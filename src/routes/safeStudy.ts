/*
 * Routes of two pages that need nothing but a title.
 */
import { routesOf } from './routesOf'

export default routesOf('/pages/safe-study', {
  index: '安全教育',
  detail: '正文',
})
