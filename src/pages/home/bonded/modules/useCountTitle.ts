import { watch } from 'vue'
import { usePage } from '@/platform'

/** Puts the total of each reply into the page's title: "访客审核(12条)". */
export function useCountTitle(list: { state: { reply: unknown; total: number } }, title: string, unit = '条') {
  const page = usePage()
  watch(
    () => list.state.reply,
    () => page.setTitle(list.state.total ? `${title}(${list.state.total}${unit})` : title),
  )
}
