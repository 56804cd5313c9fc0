import { laterPart } from '@/components/lost-part/laterPart'
import { doWithout } from '@/platform'
import { useUserStore } from '@/store'

const loadClassicHome = () => import('./home-page/HomePage.vue')

/** The classic home. Its code is in a file of its own, since most users start with the portal. */
export const HomePage = laterPart(loadClassicHome)

/**
 * While the app's start waits for the advertisement, loads the code of the classic home, if the user's area has that.
 */
export async function loadLayoutAhead() {
  const session = useUserStore()
  if (session.token && !session.hasPortal) await loadClassicHome().catch(doWithout)
}
