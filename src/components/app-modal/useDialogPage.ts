import { onBeforeUnmount } from 'vue'
import type { ModalAction } from '@/common/modal'
import { emitAppEvent, onBackPress, usePage } from '@/platform'

/** A dialog as a page of its own, for links that name it: options in the address, the answer to all who listen. */
export function useDialogPage<Look extends object>(defaults: Look, event: 'AppModalAction' | 'UpdateModalAction') {
  const page = usePage()
  let actionType: ModalAction = ''

  const readLook = (): Look => {
    try {
      return { ...defaults, ...JSON.parse(page.query.params ?? '{}') }
    } catch {
      return defaults
    }
  }
  onBackPress(() => true)
  onBeforeUnmount(() => emitAppEvent(event, actionType))

  return {
    look: readLook(),
    answer(action: ModalAction) {
      actionType = action
      void page.close()
    },
  }
}
