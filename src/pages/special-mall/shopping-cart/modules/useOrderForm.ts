import { computed, reactive, ref, shallowRef } from 'vue'
import * as shopCoupon from '@/api/shopCoupon'
import type { OrderItem } from '@/api/shopOrder'
import { fenText } from '@/common/money'
import { doWithout } from '@/platform'
import { lineCoupons, totalFen, withCoupons } from './orderLines'

/** The lines of an order in the making, with their coupons and the total. */
export function useOrderForm() {
  const lines = shallowRef<shopCoupon.OrderFormItem[]>([])
  const note = ref('')
  const offer = shallowRef<shopCoupon.CouponOffer>({})
  const orderCoupon = shallowRef<shopCoupon.MallCoupon>()
  const lookUps = ref(0)
  let latest = 0

  const total = computed(() => fenText(totalFen(lines.value, orderCoupon.value)))

  const content = (orderItems: OrderItem[]) => ({
    orderItems,
    totalPrice: total.value,
    note: note.value,
    orderFrom: '1',
    orderType: '1',
    payFrom: '1',
  })

  async function lookUp(work: () => Promise<void>) {
    lookUps.value++
    try {
      await work().catch(doWithout)
    } finally {
      lookUps.value--
    }
  }

  async function findOrderCoupons() {
    const turn = ++latest
    const { data } = await shopCoupon.findCommon4App({ orderItems: lines.value })
    if (turn !== latest) return
    offer.value = data ?? {}
    orderCoupon.value = data?.availCoupons?.[0]
  }

  const load = (requested: OrderItem[]) =>
    lookUp(async () => {
      const { data } = await shopCoupon.findAppoint4App(content(requested))
      lines.value = withCoupons(data?.orderItems ?? [], lines.value)
      await findOrderCoupons()
    })

  function chooseLineCoupon(index: number, coupon?: shopCoupon.MallCoupon) {
    if (!lineCoupons(lines.value).some(({ id }) => id === coupon?.id)) {
      lines.value = lines.value.map((line, at) => (at === index ? { ...line, selectedCoupon: coupon ?? {} } : line))
    }
    return lookUp(findOrderCoupons)
  }

  return reactive({
    lines,
    note,
    /** The coupons for the order as a whole. */
    offer,
    orderCoupon,
    total,
    /** The total may still change. */
    isLookingUp: computed(() => lookUps.value > 0),
    load,
    chooseLineCoupon,
    /** All that is saved, but the address. */
    order: () => ({
      ...content(lines.value.map(({ skuSn, buyCount, goodsId }) => ({ skuSn, buyCount, goodsId }))),
      counpons: [...(orderCoupon.value ? [orderCoupon.value] : []), ...lineCoupons(lines.value)],
    }),
  })
}
