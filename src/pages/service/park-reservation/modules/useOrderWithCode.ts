import { computed, ref, shallowRef, watch } from 'vue'
import { findById, type ParkOrderDetail } from '@/api/parkOrderDetail'
import { getPassOrcode } from '@/api/visitorQrcode'
import { isCode } from '@/common/codeTable'
import { tellUser } from '@/common/modal'
import { useHandedRecord } from '@/components/loaded-view/useRecord'
import { toast, usePage } from '@/platform'
import { refusalText } from '@/util/request'
import { awaitsWriteOff, opensDoor } from './parkOrder'

type OrderChannel = 'channel_park_reservation_detail' | 'channel_park_reservation_admin__detail'

interface Code {
  text?: string
  picture?: string
}

const doorPictures: Record<number, string | undefined> = {
  2: './static/images/earlyCode.png',
  3: './static/images/invalidCode.png',
}

async function codeOf(line: ParkOrderDetail): Promise<Code | undefined> {
  if (isCode(line.isUse, 1)) return undefined
  if (awaitsWriteOff(line)) return { text: `999-${line.id}` }
  if (!opensDoor(line)) return undefined
  try {
    const { data } = await getPassOrcode({ orderId: line.orderId, pkresceId: line.resourceId })
    const result = Number(data?.resultCode)
    if (result === 1 && data?.resultData) return { text: data.resultData }
    return doorPictures[result] ? { picture: doorPictures[result] } : undefined
  } catch (error) {
    toast(refusalText(error))
    return undefined
  }
}

/** The handed line as it is now, with its write-off or door code; each load takes the former code away. */
export function useOrderWithCode(channel: OrderChannel) {
  const page = usePage()
  const code = shallowRef<Code>()
  const hadCode = ref(false)
  let round = 0

  const order = useHandedRecord(channel, ({ id }) => {
    round += 1
    hadCode.value = !!code.value
    code.value = undefined
    return findById({ modelId: id })
  })

  watch(
    () => order.value,
    async line => {
      if (!line) return
      if (isCode(line.isUse, 1) && page.isOnTop()) void tellUser({ title: '停用', content: line.disabledInfo ?? '' })
      const ownRound = round
      const found = await codeOf(line)
      if (ownRound !== round) return
      code.value = found
      hadCode.value = false
    },
  )

  /** The code's place is kept meanwhile, so that the page does not jump. */
  const isRenewing = computed(() => hadCode.value && !order.failure)
  return { order, code, isRenewing }
}
