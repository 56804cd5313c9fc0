import { doWithout } from '@/platform'
import { useUserStore } from '@/store'
import { laterPart } from './laterPart'

// Number or text, the backend sends both.
export const hasPortal = () => Number(useUserStore().currentArea?.appStyle) === 1

const loadClassicHome = () => import('./home-page/HomePage.vue')

/** The portal, where most people start, comes with the app; the classic home is a chunk of its own. */
export const HomePage = laterPart(loadClassicHome)

/** In a classic area, fetches the home's code while the start waits for the advertisement. */
export async function loadLayoutAhead() {
  if (useUserStore().token && !hasPortal()) await loadClassicHome().catch(doWithout)
}
