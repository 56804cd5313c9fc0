import type { MallCoupon } from '@/api/shopCoupon'
import * as shopCouponMember from '@/api/shopCouponMember'
import { inDialog } from '@/components/submit-form/ends'
import { useSubmit } from '@/components/submit-form/useSubmit'
import { openPage, toast } from '@/platform'
import { mustBeBought } from './coupon'

/** Takes one coupon at a time: a free one at once, one that costs money on its own page. `taken` reloads the list. */
export function useTakeCoupon(taken: () => unknown, refusalTitle?: string) {
  const { state, choose } = useSubmit((coupon: MallCoupon) => shopCouponMember.receive({ modelId: coupon.id }), {
    success: '',
    refused: inDialog(refusalTitle),
    done: ({ data }) => {
      // It may have got a price since the list was loaded, and then waits to be paid.
      if (!data || !mustBeBought(data)) toast('领取成功', { icon: 'success' })
      return taken()
    },
  })

  const take = (coupon: MallCoupon) =>
    mustBeBought(coupon)
      ? openPage('/pages/special-mall/discount/detail', { send: { channe_special_mall_discount: coupon } })
      : choose(coupon)

  return { state, take }
}
