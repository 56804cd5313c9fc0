import { defineStore } from 'pinia'
import { ref, watch, type Ref } from 'vue'
import { reloadStorage } from '@/platform'
import { keptRef } from '../keptRef'
import type { DeepLink, InPageTab, RouteChainEntry, RunningStatus } from '../types'

/** What several parts of the app share and no other store holds. */
export const useRootStore = defineStore('root', () => {
  const state = {
    vuex_route_chain: ref<RouteChainEntry[]>([]),
    vuex_running_status: ref<RunningStatus>({ flag: '', showCount: 0 }),
    /** The address to which requests go in place of `apiBaseUrl`; empty for none. */
    vuex_proxy_url: keptRef('vuex_proxy_url', ''),
    /** How often each first-use guide was completed. */
    vuex_show_guide: keptRef('vuex_show_guide', { homeCounter: 0, userCounter: 0 }),
    vuex_tabbar: ref<InPageTab[]>([]),
    vuex_tabbar_index: ref(reloadStorage.get<number>('vuex_tabbar_index') ?? 0),
    /**
     * Counts how often a banner's link has switched the user to the app's default area.
     */
    vuex_tabbar_switcher: ref(0),
    vuex_route3_detail: ref<DeepLink>({}),
    vuex_history_plate: keptRef('vuex_history_plate', ''),
    vuex_push_switch: keptRef('vuex_push_switch', false),
    /**
     * How far `mayLocate` has come with the permission to read the phone's position: 0 no result yet; 2 refused, and a
     * dialog offers to open the phone's settings; 3 the user accepted this offer; 4 the user declined it; 5 granted.
     */
    vuex_location_state: ref(0),
  }
  type State = typeof state
  watch(state.vuex_tabbar_index, index => reloadStorage.set('vuex_tabbar_index', index))

  function globalVuex<Name extends keyof State>(name: Name, value: State[Name]['value']) {
    ;(state[name] as Ref<State[Name]['value']>).value = value
  }

  /**
   * Top left corner, in pixels, of the floating button for the door code. The first-use guide of the home tab points to
   * it.
   */
  const ballPos = ref({ x: 0, y: 0 })
  const refreshBallPos = ({ x, y }: { x: number; y: number }) => {
    ballPos.value = { x, y }
  }

  return { ...state, globalVuex, ballPos, refreshBallPos }
})
