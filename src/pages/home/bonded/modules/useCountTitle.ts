import { watch } from 'vue'
import { usePage } from '@/platform'

/** Shows in the page's title how many records the list has: "访客审核(12条)". */
export function useCountTitle(
  list: { state: { reply: unknown; total: number; loaded: boolean } },
  title: string,
  unit = '条',
) {
  const page = usePage()
  watch(
    () => [list.state.reply, list.state.total],
    () => list.state.loaded && page.setTitle(list.state.total ? `${title}(${list.state.total}${unit})` : title),
  )
}
