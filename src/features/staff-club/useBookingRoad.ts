/*
 * Turns a chosen slot into a form and picks the way to the success page. `start` opens the order
 * page or the confirmation page, or else submits the form through `fee`, where the `payStatus` of
 * the stored booking decides between settlement and success. Pages opened on the way report back
 * through their `on` handlers, which call `succeed` or `settle`. `isBusy` joins the state of the
 * submission with `isLeading`, which covers the opening of the settlement and success pages.
 */
import { computed, ref } from 'vue'
import { calculationFee, type StaffClubBooking, type StaffClubForm, type StaffClubSlot } from '@/api/mpBodyBuilding'
import type { StaffClubBusiness } from '@/api/mpBusiness'
import type { StaffClubResource } from '@/api/mpHaircutTony'
import { isCode } from '@/common/codeTable'
import { toFen } from '@/common/money'
import { sendOrder } from '@/components/payment/sentOrders'
import { useSubmit } from '@/components/submit-form/useSubmit'
import { openPage, usePage } from '@/platform'
import { useUserStore } from '@/store'
import { booked, bookingOutcome, mayBook, placesLeft, slotKey } from './booking'
import { suits, type Suit } from './suits'

interface Choice {
  business: StaffClubBusiness
  resource: StaffClubResource
  day: string
  slot: StaffClubSlot
}

/**
 * Reads the store at the moment of the choice, so the form carries the membership current then. An
 * empty `realName` in the membership also falls back to the one in `userInfo`, because `||` skips
 * empty texts.
 */
function formOf({ business, resource, day, slot }: Choice): StaffClubForm {
  const { userInfo, currentEnterpriseInfo: membership } = useUserStore()
  return {
    areaId: business.areaId,
    areaName: business.areaName,
    businessId: business.id,
    businessName: business.businessName,
    applyName: membership.realName || userInfo.realName,
    phone: userInfo.phone,
    tonyId: resource.id,
    tonyName: resource.name,
    timesId: slot.id,
    timesName: slot.value,
    maxLimit: slot.limit,
    applyDate: day,
    enterpriseId: membership.id,
    enterpriseName: membership.enterpriseName,
  }
}

/**
 * Takes the user from the chosen time slot to the success page. A purchase (`bookable` 2) leads there by way of the
 * order page, a booking with a fee by way of the settlement page. A free booking in the staff club must be confirmed
 * first.
 */
export function useBookingRoad(suit: Suit, steps: { done: () => void; overtaken: () => void }) {
  const page = usePage()
  const pages = suits[suit]

  const isLeading = ref(false)
  /**
   * Waits until `way` has opened the next page. Until then `isBusy` is true, so that the user cannot confirm the time
   * slot a second time.
   */
  async function lead(way: Promise<boolean>) {
    isLeading.value = true
    const isOpen = await way
    isLeading.value = false
    return isOpen
  }

  const succeed = ({ applyDate, timesName, businessName }: StaffClubForm) =>
    lead(page.replace(pages.success, { query: { applyDate, timesName, businessName } }, 200))

  // Takes the form first and returns the handler for the page's answer. Any flag other than
  // 'pay-success' opens nothing.
  const succeedIfPaid = (form: StaffClubForm) => (answer: { flag: string }) =>
    answer.flag === 'pay-success' && succeed(form)

  // The booking itself serves as the form for the success page, since it carries the day, the time
  // and the business name.
  const settle = (booking: StaffClubBooking) =>
    lead(
      openPage(pages.settlement, {
        send: { [pages.settlementChannel]: booking },
        on: { acceptDataFromSettlement: succeedIfPaid(booking) },
      }),
    )

  // The key must be the same `slotKey` that `mayBook` looks up; otherwise an earlier order for
  // this slot would not be recognised.
  const price = (form: StaffClubForm) => sendOrder('booking', [slotKey(form)], () => calculationFee(form))
  // `booked` turns an answer without a booking into a thrown text, so `end` can read `payStatus`
  // without a null check.
  const fee = useSubmit((form: StaffClubForm) => booked(price(form)), {
    ask: mayBook,
    ...steps,
    elsewhere: bookingOutcome,
    // A booking with `payStatus` 0 goes to settlement and one with 2 straight to success. Any
    // other state opens no page.
    end: booking => {
      if (isCode(booking.payStatus, 0)) return settle(booking)
      return isCode(booking.payStatus, 2) ? succeed(booking) : undefined
    },
  })

  function start(choice: Choice) {
    const form = formOf(choice)
    const { bookable, price, noteIntro, orderIntro } = choice.resource
    if (isCode(bookable, 2)) {
      // `maxSurplus` is worked out from the slot: a limit of '20' with '5' taken sends 15.
      return openPage('/pages/enterprise/gym-reservation/order', {
        send: { 'channel-key2_gym-reservation_order': { ...form, maxSurplus: placesLeft(choice.slot) } },
        on: { acceptDataFromOrder: succeedIfPaid(form) },
      })
    }
    // A `common` resource is submitted directly even if its price is 0. In the club, only a price
    // other than 0 fen takes this way.
    if (suit === 'common' || toFen(price) !== 0) return fee.choose(form)
    // The confirmation page answers in one of two shapes: with `unpaid`, that booking still has to
    // be settled; without it, the form leads to success.
    return openPage('/pages/enterprise/gym-reservation/confirmPage', {
      send: { 'channel-key2_gym-reservation_confirmPage': { ...form, noteIntro, orderIntro } },
      on: { acceptDataFromConfirmPage: answer => ('unpaid' in answer ? settle(answer.unpaid) : succeed(form)) },
    })
  }

  return { start, isBusy: computed(() => fee.state.isBusy || isLeading.value) }
}
