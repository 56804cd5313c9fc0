import { release, type TalentRoomBinding } from '@/api/talentUserBindingRoom'
import { useSubmit } from '@/components/submit-form/useSubmit'
import { emitAppEvent } from '@/platform'

/**
 * Lets the user unbind a talent room: `choose(binding)` of the returned object asks the user first, then unbinds the
 * room. After that, `end` leads away from the page.
 */
export const useRelease = (end: () => Promise<unknown>) =>
  useSubmit(({ id }: TalentRoomBinding) => release({ modelId: id }), {
    confirm: { title: '提示', content: '此操作将解除房间的绑定,确认要解绑吗？', confirmText: '确认' },
    failure: '解绑失败',
    success: '解绑成功',
    // If the page `talent-room-binding/index` is open, make it load the number of bound rooms again: after the last
    // room is unbound, it shows the form to bind one.
    done: () => emitAppEvent('reloadTalentRoomBinding'),
    end,
  })
