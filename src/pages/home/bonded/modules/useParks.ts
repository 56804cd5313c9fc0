import { getItemOptionList } from '@/api/bondedItem'
import { useRecord } from '@/components/loaded-view/useRecord'
import { toast } from '@/platform'
import { refusalText } from '@/util/request'

/** All parks of the zone, for a picker. */
export const useParks = () =>
  useRecord(() =>
    getItemOptionList().catch((error: unknown) => {
      toast(refusalText(error, '园区列表加载失败'), { icon: 'error' })
      throw error
    }),
  )
