import type { usePage } from '@/platform'
import { tellUser } from './modal'

/**
 * The pages whose user is being told to leave. A page is known by its `window`, the one object that all its components
 * share.
 */
const leaving = new WeakSet<object>()

/**
 * Turns away a user who may not see the page, once they are there. Several calls at once tell and leave once.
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
