import { watch, type Ref } from 'vue'
import type { LoadedRecord } from '../loaded-view/useRecord'

/** If a list of choices has failed to load, loads it again when the user opens it. */
export function askAgain(options: Pick<LoadedRecord<unknown>, 'state' | 'reload'>, isOpen: Ref<boolean>) {
  watch(isOpen, open => open && options.state === 'failed' && void options.reload())
}
