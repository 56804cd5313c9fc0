import { laterPart } from '@/components/lost-part/laterPart'
import { doWithout } from '@/platform'
import { useUserStore } from '@/store'

const loadClassicHome = () => import('./home-page/HomePage.vue')

/**
 * The portal, with which most users start, is part of the first code that loads; the classic home is loaded separately.
 */
export const HomePage = laterPart(loadClassicHome)

/**
 * While the app's start waits for the advertisement, loads the code of the classic home, if the user's area has that.
 */
export async function loadLayoutAhead() {
  const session = useUserStore()
  if (session.token && !session.hasPortal) await loadClassicHome().catch(doWithout)
}
