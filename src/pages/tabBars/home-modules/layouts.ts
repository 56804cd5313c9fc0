import { laterPart } from '@/components/lost-part/laterPart'
import { doWithout } from '@/platform'
import { useUserStore } from '@/store'

const loadClassicHome = () => import('./home-page/HomePage.vue')

/** The classic home. It is a chunk of its own, so that the app starts faster for users who have the portal. */
export const HomePage = laterPart(loadClassicHome)

/**
 * Loads the code of the classic home while the app starts. Does nothing if nobody is signed in, or if the user's area
 * has the portal.
 */
export async function loadLayoutAhead() {
  const session = useUserStore()
  if (session.token && !session.hasPortal) await loadClassicHome().catch(doWithout)
}
