import { reactive, ref } from 'vue'
import type { MallCoupon } from '@/api/shopCoupon'
import * as shopCouponMember from '@/api/shopCouponMember'
import { tellUser } from '@/common/modal'
import { openPage, toast } from '@/platform'
import { refusalMsg } from '@/util/request'
import { mustBeBought } from './coupon'

/** Takes one coupon at a time: a free one at once, one that costs money on its own page. `taken` reloads the list. */
export function useTakeCoupon(taken: () => unknown, refusalTitle = '提示') {
  const isBusy = ref(false)

  async function receive(coupon: MallCoupon) {
    try {
      const { data } = await shopCouponMember.receive({ modelId: coupon.id })
      // It may have got a price since the list was loaded, and then waits to be paid.
      if (!data || !mustBeBought(data)) toast('领取成功', { icon: 'success' })
    } catch (error) {
      const msg = refusalMsg(error)
      if (msg) void tellUser({ title: refusalTitle, content: msg })
      return
    }
    await taken()
  }

  const buy = (coupon: MallCoupon) =>
    openPage('/pages/special-mall/discount/detail', { send: { channe_special_mall_discount: coupon } })

  async function take(coupon: MallCoupon) {
    if (isBusy.value) return
    isBusy.value = true
    try {
      await (mustBeBought(coupon) ? buy(coupon) : receive(coupon))
    } finally {
      isBusy.value = false
    }
  }

  return reactive({ isBusy, take })
}
