import { computed, reactive, ref, shallowRef, watch } from 'vue'
import * as shopCoupon from '@/api/shopCoupon'
import type { OrderItem } from '@/api/shopOrder'
import { fenText } from '@/common/money'
import { useRecord } from '@/components/loaded-view/useRecord'
import { toast } from '@/platform'
import { lineCoupons, totalFen, withCoupons } from './orderLines'

/** The lines of an order in the making, with their coupons and the total. */
export function useOrderForm() {
  const lines = shallowRef<shopCoupon.OrderFormItem[]>([])
  const note = ref('')
  const orderCoupon = shallowRef<shopCoupon.MallCoupon>()
  const lookUps = ref(0)

  const total = computed(() => fenText(totalFen(lines.value, orderCoupon.value)))

  const content = (orderItems: OrderItem[]) => ({
    orderItems,
    totalPrice: total.value,
    note: note.value,
    orderFrom: '1',
    orderType: '1',
    payFrom: '1',
  })

  async function lookUp<Reply>(request: Promise<Reply>) {
    lookUps.value++
    try {
      return await request
    } finally {
      lookUps.value--
    }
  }

  async function load(requested: OrderItem[]) {
    const reply = await lookUp(shopCoupon.findAppoint4App(content(requested)))
    lines.value = withCoupons(reply.data?.orderItems ?? [], lines.value)
    return { ...reply, data: lines.value.length ? lines.value : null }
  }

  const offer = useRecord(
    () =>
      lines.value.length
        ? lookUp(shopCoupon.findCommon4App({ orderItems: lines.value }, { isBackground: true }))
        : undefined,
    { reloadsOn: lines },
  )
  /**
   * The user's own choice for the whole order: the id of a coupon, or null to use no coupon. Undefined as long as the
   * app proposes one. If the chosen coupon can no longer be used, no other one takes its place.
   */
  let wanted: string | null | undefined
  watch(
    () => offer.value,
    found => {
      if (found === undefined) return
      const coupons = found?.availCoupons ?? []
      orderCoupon.value = wanted === undefined ? coupons[0] : coupons.find(({ id }) => id === wanted)
    },
    { flush: 'sync' },
  )
  function chooseOrderCoupon(coupon?: shopCoupon.MallCoupon) {
    // Confirming the proposed coupon is not the user's own choice: another proposal may still replace it.
    if (coupon?.id === orderCoupon.value?.id) return
    wanted = coupon?.id ?? null
    orderCoupon.value = coupon
  }

  const isCouponInDoubt = computed(() => offer.state === 'failed' && !!orderCoupon.value)

  /**
   * Whether the order may be sent with the shown total. If its coupon could not be checked, requests the coupons again.
   * Returns false if this fails, or if the total changes: the user has to see the new one first.
   */
  async function isTotalSure() {
    // Count the shown coupon as chosen, now that the user sends the order with it. If the order is refused because the
    // coupon was used elsewhere, the next tap would otherwise spend another one.
    if (orderCoupon.value) wanted = orderCoupon.value.id
    if (!isCouponInDoubt.value) return true
    const shown = total.value
    await offer.reload()
    if (isCouponInDoubt.value) toast('优惠券加载失败，请稍后重试')
    else if (total.value !== shown) toast('优惠已变更，请核对金额后提交')
    else return true
    return false
  }

  function chooseLineCoupon(index: number, coupon?: shopCoupon.MallCoupon) {
    const others = lines.value.filter((_, at) => at !== index)
    const isTaken = lineCoupons(others).some(({ id }) => id === coupon?.id)
    if (isTaken) toast('该优惠券已用于订单中的其他商品')
    lines.value = lines.value.map((line, at) =>
      at === index && !isTaken ? { ...line, selectedCoupon: coupon ?? {} } : line,
    )
  }

  return reactive({
    lines,
    note,
    /** The coupons for the order as a whole. */
    offer,
    orderCoupon,
    total,
    isCouponInDoubt,
    isTotalSure,
    /** True while the goods or the coupons are loading, which may change the total. */
    isLookingUp: computed(() => lookUps.value > 0),
    /**
     * Loads the order's lines with their coupons. In the reply, `data` is null if none of the goods is on sale any
     * more.
     */
    load,
    chooseLineCoupon,
    chooseOrderCoupon,
    /**
     * Forgets which coupon the user has chosen for the whole order. When the coupons load again, the app proposes one.
     * Call it after an exchange code was used: it may have brought a better coupon.
     */
    proposeCoupon: () => (wanted = undefined),
    /** All that is sent of the order, except the address. */
    order: () => ({
      ...content(lines.value.map(({ skuSn, buyCount, goodsId }) => ({ skuSn, buyCount, goodsId }))),
      counpons: [...(orderCoupon.value ? [orderCoupon.value] : []), ...lineCoupons(lines.value)],
    }),
  })
}
