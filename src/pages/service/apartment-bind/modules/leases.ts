import { doWithout, toast, usePage } from '@/platform'
import { useUserStore } from '@/store'
import { inBackground, isInBackground } from '@/util/request'

const noLeaseText = '请先绑定租约!'

let refreshing: Promise<unknown> = Promise.resolve(true)

/** Loads the user's leases anew. Returns undefined if that fails, which does not mean that the user has no lease. */
export function refreshLeases() {
  const reply = useUserStore().initApartmentBindList().catch(doWithout)
  refreshing = reply
  return reply
}

/**
 * Runs `load` with the contract ids of the user's leases. If the user has no lease, `load` does not run, and a toast
 * asks them to bind one, unless the list loads in the background.
 */
export async function withLeases<Reply>(load: (contractIds: string[]) => Promise<Reply>) {
  const session = useUserStore()
  const isQuiet = isInBackground()
  // Load the leases if none is known: there may be one by now. Load them also if `refreshLeases` failed: the known ones
  // may be outdated.
  if (!(await refreshing) || !session.apartmentBindList.length) {
    await inBackground(session.initApartmentBindList, isQuiet)
    refreshing = Promise.resolve(true)
  }
  const contractIds = session.apartmentBindList.map(({ contractId }) => contractId)
  if (contractIds.length) return inBackground(() => load(contractIds), isQuiet)
  if (!isQuiet) toast(noLeaseText)
  return undefined
}

/**
 * Returns a function to call when the user has no lease. A toast then asks them to bind one, and a moment later `step`
 * takes them to another page. Until then, further calls do nothing.
 */
export function useTurnAway(step: () => unknown) {
  const page = usePage()
  let isLeaving = false
  return () => {
    if (isLeaving || !page.isOnTop()) return
    isLeaving = true
    toast(noLeaseText)
    setTimeout(() => {
      isLeaving = false
      if (page.isOnTop()) step()
    }, 800)
  }
}
