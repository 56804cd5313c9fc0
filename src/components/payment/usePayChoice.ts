import { reactive, ref, shallowRef } from 'vue'
import { askUser } from '@/common/modal'
import { onBackPress, toast, topPage, usePage, type PaymentProvider } from '@/platform'
import { payProviders } from '@/platform/payProviders'

export interface PayChoiceOptions {
  /**
   * The text of the question that follows a tap on 取消; it says where the user finds the unpaid order. Without this
   * text, 取消 only closes the sheet.
   */
  cancelHint?: string
  /**
   * Called if the user puts the payment off: they confirm 取消, or choose 稍后支付 after a failed payment. On pages that do
   * not offer this choice, called after each failed payment.
   */
  putOff?: () => unknown
}

export interface PayTap<Subject> {
  /** What the page has handed to `open` or `pay`, such as the row of a list. */
  subject: Subject
  provider: PaymentProvider
  at: number
  /** The id of the page on which the user has tapped. */
  pageId?: number
  /**
   * True for a tap on the sheet's confirm button: the sheet then closes before the provider opens, and opens again if
   * the payment fails and the user wants another try.
   */
  bySheet: boolean
}

/**
 * Holds the provider that the user has ticked, in a sheet or in the page, and calls `start` at the tap that pays. Hand
 * the returned object to `<pay-sheet>` or `<pay-rows>`.
 */
export function usePayChoice<Subject = void>(
  start: (tap: PayTap<Subject>) => Promise<unknown>,
  { cancelHint, putOff }: PayChoiceOptions = {},
) {
  const page = usePage()
  const provider = ref<PaymentProvider | undefined>(payProviders[0].id)
  const isOpen = ref(false)
  const isBusy = ref(false)
  const current = shallowRef<Subject>()
  /** True if the sheet was closed by a tap beside it or by the back key, not by 取消. */
  let isDismissed = false
  onBackPress(() => {
    // Only pages that have just created the order pass both `cancelHint` and `putOff`. If the user closed the sheet
    // there without 取消, and now leaves, say where to pay.
    if (isDismissed && !isOpen.value && cancelHint && putOff) toast(cancelHint)
    return false
  })

  async function run(subject: Subject, bySheet: boolean) {
    const chosen = provider.value
    if (!chosen || isBusy.value) return
    isBusy.value = true
    try {
      await page.locked(() => start({ subject, provider: chosen, at: Date.now(), pageId: topPage.value?.id, bySheet }))
    } finally {
      isBusy.value = false
    }
  }

  return reactive({
    provider,
    isOpen,
    /** True from the tap that pays until `start`, the function passed to `usePayChoice`, has finished. */
    isBusy,
    /** Shows the sheet. */
    open(subject: Subject) {
      if (isBusy.value) return
      current.value = subject
      isOpen.value = true
    },
    close() {
      if (isOpen.value) isDismissed = !isBusy.value
      isOpen.value = false
    },
    choose: (chosen: PaymentProvider) => void (provider.value = chosen),
    /** Pays with the provider that is ticked in the page. */
    pay: (subject: Subject) => run(subject, false),
    /** Pays with the `chosen` provider, for rows where a tap pays at once. */
    async payWith(chosen: PaymentProvider) {
      if (!isBusy.value) provider.value = chosen
      await run(current.value as Subject, false)
    },
    /** Called by the sheet's confirm button. Does nothing while a closed sheet is still sliding away. */
    confirm: async () => (isOpen.value ? run(current.value as Subject, true) : undefined),
    async cancel() {
      if (isBusy.value || !isOpen.value) return
      isOpen.value = false
      if (!cancelHint) return
      const answer = await askUser({ title: '是否确认取消支付', content: cancelHint, cancelText: '继续支付' })
      if (answer === 'cancel') isOpen.value = true
      if (answer === 'confirm') await putOff?.()
    },
  })
}

/**
 * What `<pay-sheet>` and `<pay-rows>` need. `open` and `pay` are left out, since their subject differs from page to page.
 */
export type Payment = Omit<ReturnType<typeof usePayChoice>, 'open' | 'pay'>
