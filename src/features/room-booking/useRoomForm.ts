import { reactive, shallowRef } from 'vue'
import { tellUser, type ModalOptions } from '@/common/modal'
import { useRecord } from '@/components/loaded-view/useRecord'
import { useSelection } from '@/components/selection-bar/useSelection'
import { usePresets } from '@/components/submit-form/usePresets'
import { toast } from '@/platform'
import { useUserStore } from '@/store'
import type { ApiResponse } from '@/util/request'
import { firstRun, slotFault, spanOf, type RoomSlot } from './slots'

interface RoomDraft {
  title: string
  headCount: string
  day: string
  /** What the user has ticked under 会议需求, such as a projector. Unset until the first tick. */
  needs?: string[]
  userName: string
  phone: string
  note: string
  files: string
  fileLength: number
}

interface Options<Row> {
  loadSlots: (day: string) => Promise<ApiResponse<Row[] | null>> | undefined
  readSlot: (row: Row) => RoomSlot
  /**
   * What happens to chosen time slots that come after a gap. True: they are unticked immediately. Otherwise they stay
   * ticked, and the form refuses them when the user sends it.
   */
  keepsRun?: boolean
}

/** What the user enters to book a room. The slots, and those chosen among them, always belong to the chosen day. */
export function useRoomForm<Row>({ loadSlots, readSlot, keepsRun }: Options<Row>) {
  const session = useUserStore()
  const draft = reactive<RoomDraft>({
    title: '',
    headCount: '',
    day: '',
    userName: '',
    phone: '',
    note: '',
    files: '',
    fileLength: 0,
  })

  usePresets(draft, () => ({
    userName: session.currentEnterpriseInfo.realName ?? '',
    phone: session.userInfo.phone ?? '',
  }))

  const slots = useRecord(
    () =>
      draft.day
        ? loadSlots(draft.day)?.then(reply => ({ ...reply, data: reply.data?.map(readSlot) ?? [] }))
        : undefined,
    { reloadsOn: () => draft.day, reloadsOnShow: true, empties: 'filter' },
  )
  const keyOf = ({ value }: RoomSlot) => value
  const chosen = useSelection(() => slots.value?.filter(({ disabled }) => !disabled), { keyOf })
  /**
   * The slots that were chosen when the user tapped the form's button. `chosen` may still change if the slots reload
   * before the booking is sent.
   */
  const taken = shallowRef<RoomSlot[]>([])

  function toggle(slot: RoomSlot) {
    if (slot.disabled) return
    chosen.toggle(slot)
    const run = firstRun(chosen.rows)
    if (!keepsRun || run.length === chosen.count) return
    toast('请选择时间连续的时间段')
    chosen.set(run.map(keyOf))
  }

  /** Stores the chosen slots in `taken`. If they cannot be booked, it tells the user why and returns false. */
  function takeSlots(remainTime?: number) {
    taken.value = chosen.rows
    const fault = slotFault(taken.value, draft.day, remainTime)
    if (fault) void tellUser(fault)
    return !fault
  }

  const question = (roomLine: string, notice?: string | null): ModalOptions => ({
    title: '确认预订信息',
    content: [
      roomLine,
      `预订日期：${draft.day}`,
      `预订时间段：${spanOf(taken.value).text}`,
      notice ? `注意事项：${notice}` : '',
    ].join('\n'),
  })

  /** The part of a booking that is sent under the same names for meeting rooms and for other venues. */
  function commonFields() {
    const { enterpriseId, enterpriseName, departmentId, departmentName } = session.currentEnterpriseInfo
    return {
      title: draft.title,
      note: draft.note,
      fileLength: draft.fileLength,
      reserveDate: draft.day,
      reserveTime: taken.value.map(keyOf),
      enterpriseId,
      enterpriseName,
      deptId: departmentId,
      deptName: departmentName,
    }
  }

  return { draft, slots, chosen, taken, toggle, takeSlots, question, commonFields }
}

export type RoomForm = ReturnType<typeof useRoomForm>
