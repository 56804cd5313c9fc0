import { reactive, ref } from 'vue'
import type { MallCoupon } from '@/api/shopCoupon'
import * as shopCouponMember from '@/api/shopCouponMember'
import { tellUser } from '@/common/modal'
import { openPage, toast } from '@/platform'
import type { ApiResponse } from '@/util/request'
import { mustBeBought } from './coupon'

/** Takes one coupon at a time: a free one at once, one that costs money on its own page. `taken` reloads the list. */
export function useTakeCoupon(taken: () => unknown, refusalTitle = '提示') {
  const isBusy = ref(false)

  async function receive(coupon: MallCoupon) {
    try {
      await shopCouponMember.receive({ modelId: coupon.id })
    } catch (error) {
      const { msg } = (error ?? {}) as Partial<ApiResponse>
      if (msg) void tellUser({ title: refusalTitle, content: msg })
      return
    }
    toast('领取成功', { icon: 'success' })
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
