/*
 * Route of one page, whose background follows the CSS variable `--panel`.
 */
import { routesOf } from './routesOf'

export default routesOf('/pages/special-news', {
  detail: { title: '', background: 'var(--panel)' },
})
