import { watch, type Ref } from 'vue'
import type { LoadedRecord } from '../loaded-view/useRecord'

/** For a list of choices that opens by a button: if the choices did not load, opening the list loads them again. */
export function askAgain(options: Pick<LoadedRecord<unknown>, 'state' | 'reload'>, isOpen: Ref<boolean>) {
  watch(isOpen, open => open && options.state === 'failed' && void options.reload())
}
