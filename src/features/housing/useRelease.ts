import { release, type TalentRoomBinding } from '@/api/talentUserBindingRoom'
import { useSubmit } from '@/components/submit-form/useSubmit'
import { emitAppEvent } from '@/platform'

/**
 * For the buttons that unbind a talent room: `choose(binding)` of the returned object does so, after the user has
 * confirmed it.
 */
export const useRelease = (end: () => Promise<unknown>) =>
  useSubmit(({ id }: TalentRoomBinding) => release({ modelId: id }), {
    confirm: { title: '提示', content: '此操作将解除房间的绑定,确认要解绑吗？', confirmText: '确认' },
    failure: '解绑失败',
    success: '解绑成功',
    // Reload the user's rooms on the entry page of the room binding, which may be open below this page.
    done: () => emitAppEvent('reloadTalentRoomBinding'),
    end,
  })
