import type { usePage } from '@/platform'
import { tellUser } from './modal'

/**
 * The pages that are about to close because their user may not use them. Each is identified by its `window`, since
 * `usePage` returns a new object for each component.
 */
const leaving = new WeakSet<object>()

/**
 * Tells users why they may not use a page, as soon as it is on top, and then closes it. Several calls at the same time
 * show one message.
 */
export async function tellAndLeave(page: ReturnType<typeof usePage>, content = '暂无数据权限，返回上一页') {
  if (leaving.has(page.window)) return
  leaving.add(page.window)
  try {
    if (!(await page.whenOnTop())) return
    await tellUser({ title: '提示', content })
    await page.close()
  } finally {
    leaving.delete(page.window)
  }
}
