import { watch, type Ref } from 'vue'
import type { LoadedRecord } from '../loaded-view/useRecord'

/** For choices behind a button, beside `<options-state>`: what did not load is asked for again when they open. */
export function askAgain(options: Pick<LoadedRecord<unknown>, 'state' | 'reload'>, isOpen: Ref<boolean>) {
  watch(isOpen, open => open && options.state === 'failed' && void options.reload())
}
