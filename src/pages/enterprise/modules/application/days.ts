import { addDays, addMonths, endOfMonth } from 'date-fns'
import { computed } from 'vue'
import { dayText, readTime } from '@/common/dates'
import { useToday } from '@/common/now'

/**
 * For the form of a new application. `span` is the period that is filled in at first: today and tomorrow. `bounds` are
 * the first and the last day that the calendar offers: today, and the end of the same month next year.
 */
export function useDaysToCome() {
  const today = useToday()
  const begin = computed(() => readTime(today.value)!)
  return {
    span: computed(() => ({ start: today.value, end: dayText(addDays(begin.value, 1)) })),
    bounds: computed(() => ({ min: today.value, max: endOfMonth(addMonths(begin.value, 12)) })),
  }
}
