import { useUserStore } from '@/store'

/** The name of one of the user's areas; empty for any other area. */
export const areaNameOf = (areaId: string | null) =>
  useUserStore().areaList.find(({ id }) => id === areaId)?.areaName ?? ''
