import { watch, type Ref } from 'vue'
import type { LoadedRecord } from '../loaded-view/useRecord'

/** Loads a list of choices again when the user opens it, if it did not load before. */
export function askAgain(options: Pick<LoadedRecord<unknown>, 'state' | 'reload'>, isOpen: Ref<boolean>) {
  watch(isOpen, open => open && options.state === 'failed' && void options.reload())
}
