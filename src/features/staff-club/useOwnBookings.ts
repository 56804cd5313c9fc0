import type { Ref } from 'vue'
import { findPageList, type StaffClubBooking, type StaffClubFilter } from '@/api/mpBodyBuilding'
import { usePagedList } from '@/components/paged-list/usePagedList'
import { openPage } from '@/platform'
import { useUserStore } from '@/store'
import { suits, type Suit } from './suits'

export const payTabs = [
  { name: '全部', payStatus: '' },
  { name: '已支付', payStatus: 1 },
  { name: '无需支付', payStatus: 2 },
  { name: '已退款', payStatus: 3 },
] as const

/**
 * The user's bookings in the staff club (`suit` is `club`) or of other providers' resources (`common`). They are
 * filtered by the chosen tab in `payTabs` and, if given, by `businessType`.
 */
export function useOwnBookings(suit: Suit, tab: () => number, businessType?: Ref<StaffClubFilter['businessType']>) {
  const session = useUserStore()
  const { suitType, detail, detailChannel } = suits[suit]
  const bookings = usePagedList(
    page =>
      findPageList({
        ...page,
        businessType: businessType?.value ?? null,
        beginDate: '',
        endDate: '',
        areaId: session.areaid,
        phone: session.userInfo.phone,
        payStatus: payTabs[tab()].payStatus,
        suitType,
      }),
    { empties: 'reply', reloadsOn: [tab, () => businessType?.value] },
  )

  return { bookings, open: (booking: StaffClubBooking) => openPage(detail, { send: { [detailChannel]: booking } }) }
}
