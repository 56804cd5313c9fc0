import { watch, type Ref } from 'vue'
import { onSecondChance } from '@/platform'
import type { LoadedRecord } from '../loaded-view/useRecord'

/**
 * For choices behind a button, beside `<options-state>`: what did not load is asked for again when they open, when the
 * user comes back and when the network does.
 */
export function askAgain(options: Pick<LoadedRecord<unknown>, 'state' | 'reload'>, isOpen: Ref<boolean>) {
  const retry = () => options.state === 'failed' && void options.reload()
  onSecondChance(retry)
  watch(isOpen, open => open && retry())
}
