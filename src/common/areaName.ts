import { useUserStore } from '@/store'

/** Empty for an area that is not open to the user. */
export const areaNameOf = (areaId: string | null) =>
  useUserStore().areaList.find(({ id }) => id === areaId)?.areaName ?? ''
