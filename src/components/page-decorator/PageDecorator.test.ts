/*
 * Drives the door code through a mounted page host, while mocks replace the requests. The mocks
 * read the shared object `world`: a test sets `isCertified` or `reply` there before it taps or
 * moves the clock, and `asked` counts the requests for a code. The timers are fake, and a step of
 * 120 seconds is enough for one renewal.
 */
import { enableAutoUnmount, flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { modal } from '@/common/modal'
import { pressBack, registerRoutes } from '@/platform'
import { openPage, relaunch } from '../../../test/madeUpPages'
import PageHost from '../page-host/PageHost.vue'
import PageDecorator from './PageDecorator.vue'

/**
 * Vitest moves `vi.mock` above the imports. `vi.hoisted` moves `world` up as well, so that it
 * exists when the mocks need it.
 */
const world = vi.hoisted(() => ({ isCertified: true, asked: 0, reply: Promise.resolve({}) as Promise<object> }))
vi.mock('@/common/menuRouter', () => ({ verify: async () => world.isCertified, $verifyRoute: async () => true }))
vi.mock('@/api/appVisitRecords', () => ({ save: async () => undefined }))
vi.mock('@/api/tenantAnnouncement', () => ({ list: async () => ({ code: 200, data: null }) }))
vi.mock('@/api/visitor', () => ({
  getPassQrcode: () => {
    world.asked += 1
    return world.reply
  },
}))

const given = Promise.resolve({ code: 200, data: 'door' })

async function openHome() {
  await relaunch('/home')
  const host = mount(PageHost)
  await flushPromises()
  return {
    tapBall: async () => {
      await host.find('.docking-ball').trigger('click')
      await flushPromises()
    },
    close: () => host.find('[aria-label="关闭"]').trigger('click'),
    isOpen: () => host.find('.overlay').exists(),
  }
}

enableAutoUnmount(afterEach)
beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('matchMedia', () => ({ matches: true }))
  setActivePinia(createPinia())
  registerRoutes([
    { path: '/home', isTabBar: true, load: async () => ({ default: PageDecorator }) },
    { path: '/above', load: async () => ({ default: { render: () => null } }) },
  ])
  // Changes `world` in place, because the mocks refer to this very object.
  Object.assign(world, { isCertified: true, asked: 0, reply: given })
})

test('a user without certification gets no door code', async () => {
  world.isCertified = false
  const { tapBall, isOpen } = await openHome()
  await tapBall()
  expect([isOpen(), world.asked]).toEqual([false, 0])
})

test('a single timer renews the door code while it is shown; once it is closed, a late answer does not show it again', async () => {
  const { tapBall, close, isOpen } = await openHome()
  await tapBall()
  // The second tap asks again but must not leave a second timer: after the next 120 seconds the
  // count is 3, not 4.
  await tapBall()
  expect([isOpen(), world.asked]).toEqual([true, 2])
  await vi.advanceTimersByTimeAsync(120_000)
  expect(world.asked).toBe(3)

  let answerNow!: (reply: object) => void
  world.reply = new Promise(resolve => {
    answerNow = resolve
  })
  // Sends the fourth request, which stays open until `answerNow`, so the user closes the code
  // before the answer comes.
  await vi.advanceTimersByTimeAsync(120_000)
  await close()
  answerNow({ code: 200, data: 'late' })
  await vi.advanceTimersByTimeAsync(600_000)
  expect([isOpen(), world.asked]).toEqual([false, 4])
})

test('the back key closes the door code, not the page; while another page is on top, the door code is not renewed', async () => {
  const { tapBall, isOpen } = await openHome()
  await tapBall()
  await openPage('/above')
  // This would be time for five renewals, yet the count stays at 1.
  await vi.advanceTimersByTimeAsync(600_000)
  expect(world.asked).toBe(1)
  // The first press closes `/above`, and the return renews the code at once. Only the second
  // press, which finds the code on top, closes it.
  pressBack('key')
  await flushPromises()
  expect([isOpen(), world.asked]).toEqual([true, 2])
  expect(pressBack('key')).toBe('stayed')
  await flushPromises()
  expect(isOpen()).toBe(false)
})

test('the door code closes if the park refuses to renew it, but stays if the renewal fails', async () => {
  const { tapBall, isOpen } = await openHome()
  const notice = () => document.querySelector('.van-toast')?.textContent
  await tapBall()
  world.reply = Promise.resolve({ message: 'request:fail' })
  await vi.advanceTimersByTimeAsync(120_000)
  expect([isOpen(), modal.state.isOpen, notice()]).toEqual([true, false, undefined])
  // The same failure is silent when the timer asks, but shows a toast when the user taps.
  await tapBall()
  expect([isOpen(), notice()]).toEqual([true, '网络连接不可用，请稍后重试'])
  world.reply = Promise.resolve({ code: 500, msg: '系统繁忙' })
  await tapBall()
  expect([isOpen(), notice()]).toEqual([true, '系统繁忙'])
  // Unlike code 500 above, code 300 counts as a refusal: the overlay gives way to a dialog.
  world.reply = Promise.resolve({ code: 300 })
  await vi.advanceTimersByTimeAsync(120_000)
  expect([isOpen(), modal.state.look.content]).toEqual([false, '暂无门禁信息，如有需要请联系客服'])
})
