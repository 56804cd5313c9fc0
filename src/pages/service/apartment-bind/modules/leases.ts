import { doWithout, toast, usePage } from '@/platform'
import { useUserStore } from '@/store'

const noLeaseText = '请先绑定租约!'

let refreshing: Promise<unknown> = Promise.resolve(true)

/** Reads the bound leases anew; answers nothing when that fails. */
export function refreshLeases() {
  const reply = useUserStore().initApartmentBindList().catch(doWithout)
  refreshing = reply
  return reply
}

/** Asks for what belongs to the bound leases, and for nothing without one. */
export async function withLeases<Reply>(load: (contractIds: string[]) => Promise<Reply>) {
  const session = useUserStore()
  // A lease that was bound a moment ago may not have reached the store yet. What is missing there is no proof.
  if (!(await refreshing) || !session.apartmentBindList.length) {
    await session.initApartmentBindList()
    refreshing = Promise.resolve(true)
  }
  const contractIds = session.apartmentBindList.map(({ contractId }) => contractId)
  return contractIds.length ? load(contractIds) : void toast(noLeaseText)
}

/** Gives the function that tells a user without a lease so and then takes the `step`, once however often it is called. */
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
