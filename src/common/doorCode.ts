import { onScopeDispose, ref } from 'vue'
import { getPassQrcode } from '@/api/visitor'
import { doWithout, onPageHide, toast } from '@/platform'
import { useUserStore } from '@/store'
import { $cache, PASS_QRCODE, PASS_QRCODE_OWNER } from '@/store/cache'
import { forgetDoorCode } from '@/store/traces'
import { hasSaidNo, refusalText } from '@/util/request'

export type DoorAnswer =
  | { state: 'given'; text: string }
  /** `none`: the backend gives the user no door code. `uncertified`: no enterprise has certified the user. */
  | { state: 'none' | 'uncertified' }
  /**
   * The backend has not said whether the user gets a door code, for instance without a network. A code that the user
   * already has may still open the door: do not hide it.
   */
  | { state: 'unanswered'; failure: unknown }

const renewalTime = 120_000

/**
 * Asks the backend for a door code. Set `isShown` if the page shows a code that is not stored: a server error then does
 * not remove it. Returns undefined if the login has expired: the request client has then told the user.
 */
export async function askDoorCode(query: { areaid?: string } = {}, isShown = false): Promise<DoorAnswer | undefined> {
  const { currentEnterpriseId: enterpriseId, userInfo } = useUserStore()
  const reply = await getPassQrcode({ ...query, enterpriseId, telephone: userInfo.phone }).catch(doWithout)
  if (!reply) return undefined
  const isGiven = [0, 200].includes(reply.code) && !!reply.data
  if (isGiven) return { state: 'given', text: reply.data }
  // The backend answers 500 both to a user who may open no door and when it fails itself. So 500 never takes away a
  // door code that the user already has.
  const isNone = hasSaidNo(reply) || (reply.code >= 500 && !isShown && !keptDoorCode())
  if (!isNone) return { state: 'unanswered', failure: reply }
  forgetDoorCode()
  return { state: 'none' }
}

/**
 * Keeps a page's door code fresh: `renew` calls `ask` at once and then every two minutes, until `stop` is called or the
 * page hides. Each answer goes to `answered`, unless `stop` was called meanwhile or a newer answer came first.
 */
export function useDoorCode(
  ask: (isWanted: () => boolean) => Promise<DoorAnswer | undefined>,
  answered: (answer: DoorAnswer) => void,
) {
  const refreshLoading = ref(false)
  let timer: ReturnType<typeof setInterval> | undefined
  let asked = 0
  let heard = 0

  async function renew(): Promise<DoorAnswer | undefined> {
    timer ??= setInterval(renew, renewalTime)
    const number = ++asked
    const isWanted = () => number > heard
    refreshLoading.value = true
    const answer = await ask(isWanted)
    if (number === asked) refreshLoading.value = false
    if (!isWanted() || !answer) return undefined
    heard = number
    answered(answer)
    return answer
  }

  /** For a tap by the user: calls `renew`, and shows a toast if the answer is `unanswered`. */
  async function refresh() {
    const answer = await renew()
    if (answer?.state === 'unanswered') toast(refusalText(answer.failure, '网络连接不可用，请稍后重试'))
  }

  function stop() {
    clearInterval(timer)
    timer = undefined
    heard = asked
    refreshLoading.value = false
  }

  onPageHide(stop)
  onScopeDispose(stop)
  return { refreshLoading, renew, refresh, stop }
}

/** The present user, area and enterprise as one text. It is stored with a door code, which is valid only for them. */
const owner = () => {
  const { md5UserId, areaid, currentEnterpriseId } = useUserStore()
  return [md5UserId, areaid, currentEnterpriseId].join(' ')
}

export function keepDoorCode(text: string) {
  $cache.put(PASS_QRCODE, text)
  $cache.put(PASS_QRCODE_OWNER, owner())
}

/** The stored door code, if it is for this user, area and enterprise; otherwise an empty text. */
export const keptDoorCode = () => ($cache.get(PASS_QRCODE_OWNER) === owner() && $cache.get<string>(PASS_QRCODE)) || ''
