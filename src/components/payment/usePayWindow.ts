import { computed, onScopeDispose, reactive, ref, watch } from 'vue'
import { readTime } from '@/common/dates'
import { usePage } from '@/platform'
import type { Payment } from './usePayChoice'

type CreateTime = string | null | undefined

/** How long after it was made an order can be paid, in milliseconds. */
export const payWindow = 30 * 60_000

/** Milliseconds, negative once it is too late. If the order's time is unreadable, all are left: the backend decides. */
function timeLeft(createTime: CreateTime, now: number) {
  const created = readTime(createTime)?.getTime()
  return created === undefined ? payWindow : Math.min(payWindow, payWindow - (now - (now % 1000) - created))
}

/** Whether the order can still be paid; the last second counts. */
export const isInPayWindow = (createTime: CreateTime, now = Date.now()) => timeLeft(createTime, now) >= 0

/**
 * The time left to pay an order, read from the clock at each tick: phones stop timers while the provider's app is in
 * front. Once none is left, `over` is called a single time, and only while the page is on top and no payment runs.
 */
export function usePayWindow(createTime: () => CreateTime, payment: Payment, over?: () => unknown) {
  const page = usePage()
  const now = ref(Date.now())
  const timer = setInterval(() => (now.value = Date.now()), 1000)
  onScopeDispose(() => clearInterval(timer))

  const left = computed(() => Math.max(0, timeLeft(createTime(), now.value)) / 1000)
  const minutes = computed(() => Math.floor(left.value / 60))
  const seconds = computed(() => left.value % 60)

  let isTold = false
  watch(
    () => !left.value && page.isOnTop() && !payment.isBusy,
    isDue => {
      if (!isDue || isTold) return
      isTold = true
      void over?.()
    },
    { immediate: true },
  )

  const clock = computed(() => [0, minutes.value, seconds.value].map(part => String(part).padStart(2, '0')).join(':'))
  return reactive({ minutes, seconds, clock })
}
