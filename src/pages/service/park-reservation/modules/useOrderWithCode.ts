import { computed, ref, shallowRef, watch } from 'vue'
import { findById, type ParkOrderDetail } from '@/api/parkOrderDetail'
import { getPassOrcode } from '@/api/visitorQrcode'
import { isCode } from '@/common/codeTable'
import { tellUser } from '@/common/modal'
import { notRefreshed } from '@/common/texts'
import { useHandedRecord } from '@/components/loaded-view/useRecord'
import { doWithout, toast, usePage } from '@/platform'
import { failureText, hasSaidNo, refusalText } from '@/util/request'
import { codeKindOf } from './parkOrder'

type OrderChannel = 'channel_park_reservation_detail' | 'channel_park_reservation_admin__detail'

interface Code {
  text?: string
  picture?: string
  /** Why the code could not be loaded. */
  failure?: string
}

const doorPictures: Record<number, string | undefined> = {
  2: './static/images/earlyCode.png',
  3: './static/images/invalidCode.png',
}

async function codeOf(line: ParkOrderDetail): Promise<Code | undefined> {
  const kind = codeKindOf(line)
  if (kind === 'write-off') return { text: `999-${line.id}` }
  if (!kind) return undefined
  const { data } = await getPassOrcode({ orderId: line.orderId, pkresceId: line.resourceId })
  const result = Number(data?.resultCode)
  if (result === 1 && data?.resultData) return { text: data.resultData }
  return doorPictures[result] ? { picture: doorPictures[result] } : undefined
}

/**
 * Loads the order that the opener has sent to the page, and then its QR code: for the staff to scan (核销), or to open
 * the door.
 */
export function useOrderWithCode(channel: OrderChannel) {
  const page = usePage()
  const code = shallowRef<Code>()
  const asksForCode = ref(false)
  let round = 0

  const order = useHandedRecord(channel, ({ id }) => {
    asksForCode.value = true
    return findById({ modelId: id })
  })

  watch(
    () => order.value,
    async line => {
      if (!line) return
      if (isCode(line.isUse, 1) && page.isOnTop()) void tellUser({ title: '停用', content: line.disabledInfo ?? '' })
      const ownRound = ++round
      try {
        const found = await codeOf(line)
        if (ownRound === round) code.value = found
      } catch (error) {
        doWithout(error)
        if (ownRound !== round) return
        // Keep the old code unless the backend has refused a new one: the user may be standing at the door with it.
        const isKept = !hasSaidNo(error) && code.value && !code.value.failure
        if (isKept) toast(refusalText(error, notRefreshed))
        else code.value = { failure: failureText(error) }
      }
      asksForCode.value = false
    },
  )

  const isRenewing = computed(() => asksForCode.value && !order.failure)
  return { order, code, isRenewing }
}
