import type { MallCoupon, MallMemberCoupon } from '@/api/shopCoupon'
import * as shopCouponMember from '@/api/shopCouponMember'
import { inDialog } from '@/components/submit-form/ends'
import { useSubmit } from '@/components/submit-form/useSubmit'
import { openPage } from '@/platform'
import { mustBeBought } from './coupon'

/**
 * Gets a coupon for the user, or only reserves it if it must be paid for. Returns the user's own copy of it. An answer
 * without that copy is a refusal, and is thrown as a text.
 */
export async function receiveCoupon({ id }: MallCoupon): Promise<MallMemberCoupon> {
  const { data } = await shopCouponMember.receive({ modelId: id })
  const isHeld = !!(data as MallMemberCoupon | null)?.id
  if (!isHeld) throw typeof data === 'string' ? data : '领取失败，请稍后重试'
  return data
}

const buy = (coupon: MallCoupon) =>
  openPage('/pages/special-mall/discount/detail', { send: { channe_special_mall_discount: coupon } })

/**
 * For the button on a coupon. `take` gets a free coupon for the user; for a coupon that costs money, it opens the page
 * to buy it.
 */
export function useTakeCoupon(refusalTitle?: string) {
  const { state, choose } = useSubmit(receiveCoupon, {
    // The coupon may have got a price since the list was loaded. Then it is only reserved: show no success notice,
    // since `end` opens the page to pay for it.
    success: held => (mustBeBought(held) ? '' : '领取成功'),
    end: (held, coupon) => mustBeBought(held) && buy({ ...coupon, getType: held.getType, getMoney: held.getMoney }),
    refused: inDialog(refusalTitle),
  })

  const take = (coupon: MallCoupon) => (mustBeBought(coupon) ? buy(coupon) : choose(coupon))

  return { state, take }
}
