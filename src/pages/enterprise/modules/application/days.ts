import { addDays, addMonths, endOfMonth } from 'date-fns'
import { computed } from 'vue'
import { dayText, readTime } from '@/common/dates'
import { useToday } from '@/common/now'

/**
 * The days that a new application begins with (today and tomorrow), and those that its calendar offers: this month and
 * the next twelve.
 */
export function useDaysToCome() {
  const today = useToday()
  const begin = computed(() => readTime(today.value)!)
  return {
    span: computed(() => ({ start: today.value, end: dayText(addDays(begin.value, 1)) })),
    bounds: computed(() => ({ min: today.value, max: endOfMonth(addMonths(begin.value, 12)) })),
  }
}
