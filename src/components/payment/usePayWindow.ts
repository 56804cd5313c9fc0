import { computed, onScopeDispose, reactive, ref, watch } from 'vue'
import { readTime } from '@/common/dates'
import { usePage } from '@/platform'
import type { Payment } from './usePayChoice'

type CreateTime = string | null | undefined

/** Milliseconds for which an order can be paid after it was made. */
export const payWindow = 30 * 60_000

/**
 * The milliseconds left to pay, negative once the time is over. If `createTime` is unreadable, always the full time:
 * the backend then decides whether the order can still be paid.
 */
function timeLeft(createTime: CreateTime, now: number) {
  const created = readTime(createTime)?.getTime()
  return created === undefined ? payWindow : Math.min(payWindow, payWindow - (now - (now % 1000) - created))
}

/** Whether the order can still be paid. Only whole seconds count: half a second after the end, it still can. */
export const isInPayWindow = (createTime: CreateTime, now = Date.now()) => timeLeft(createTime, now) >= 0

/**
 * The time left to pay an order. It is read from the clock at each tick, since phones stop timers while the provider's
 * app is in front. When no time is left, `over` is called once, as soon as the page is on top and no payment runs.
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
