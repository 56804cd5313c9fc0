/*
 * Checks which touches of the ball count as a tap, and when the ball hides again. `swing` plays a
 * whole touch, from pressing down to the click.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import DockingBall from './DockingBall.vue'

async function swing(ball: ReturnType<typeof mount>, distance: number) {
  await ball.trigger('pointerdown', { clientX: 10, clientY: 10, pointerId: 1 })
  await ball.trigger('pointermove', { clientX: 10 + distance, clientY: 10 })
  await ball.trigger('pointerup')
  // A browser may send a click even after a drag, so the ball itself has to ignore it.
  await ball.trigger('click')
}

test('a drag does not count as a tap, but the small move of a trembling finger does', async () => {
  // Supplies the method if the test's DOM lacks it, and leaves an existing one alone.
  HTMLElement.prototype.setPointerCapture ??= () => {}
  const ball = mount(DockingBall, { props: { free: true } })
  await swing(ball, 60)
  expect(ball.emitted('click')).toBeUndefined()
  await swing(ball, 12)
  expect(ball.emitted('click')).toHaveLength(1)
})

test('the first tap brings a half hidden ball out, and the ball stays out long enough for a slow second tap', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const ball = mount(DockingBall)
  const isHidden = () => ball.classes('hidden')
  await swing(ball, 0)
  expect([isHidden(), ball.emitted('click')]).toEqual([false, undefined])
  await vi.advanceTimersByTimeAsync(2900)
  // This press lasts from 2900 to 3300 ms after the first tap. If the ball hid while the finger
  // was down, the tap would merely bring it out again and emit nothing.
  await ball.trigger('pointerdown', { clientX: 10, clientY: 10, pointerId: 1 })
  await vi.advanceTimersByTimeAsync(400)
  await ball.trigger('pointerup')
  await ball.trigger('click')
  expect(ball.emitted('click')).toHaveLength(1)
  await vi.advanceTimersByTimeAsync(3000)
  expect(isHidden()).toBe(true)
  vi.useRealTimers()
})
