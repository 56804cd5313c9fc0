import { watch, type Ref } from 'vue'
import type { LoadedRecord } from '../loaded-view/useRecord'

/** For a list of choices that opens by a button: if it did not load, opening it requests it again. */
export function askAgain(options: Pick<LoadedRecord<unknown>, 'state' | 'reload'>, isOpen: Ref<boolean>) {
  watch(isOpen, open => open && options.state === 'failed' && void options.reload())
}
