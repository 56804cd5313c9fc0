import { reactive, ref, shallowRef } from 'vue'
import { askUser } from '@/common/modal'
import { onBackPress, toast, usePage, type PaymentProvider } from '@/platform'

export interface PayChoiceOptions {
  /** With it "取消" asks back, in these words. */
  cancelHint?: string
  /** The user has put the payment off, or has read the message of a failure. */
  unpaid?: () => unknown
}

/**
 * The choice of the provider, in a sheet or in the page, and the tap that starts an `attempt`; for `<pay-sheet>` and
 * `<pay-rows>`. A `subject` is what the page hands to `open` or `pay`, such as the row of a list.
 */
export function usePayChoice<Subject = void>(
  attempt: (subject: Subject, provider: PaymentProvider, bySheet: boolean) => Promise<unknown>,
  { cancelHint, unpaid }: PayChoiceOptions = {},
) {
  const page = usePage()
  const provider = ref<PaymentProvider | undefined>('wxpay')
  const isOpen = ref(false)
  const isBusy = ref(false)
  const current = shallowRef<Subject>()
  /** Closed by a tap beside it or the back key. A form then looks as if nothing had been ordered. */
  let isPutOff = false
  onBackPress(() => {
    if (isPutOff && !isOpen.value && cancelHint && unpaid) toast(cancelHint)
    return false
  })

  async function run(subject: Subject, bySheet: boolean) {
    const chosen = provider.value
    if (!chosen || isBusy.value) return
    isBusy.value = true
    try {
      await page.locked(() => attempt(subject, chosen, bySheet))
    } finally {
      isBusy.value = false
    }
  }

  return reactive({
    provider,
    isOpen,
    /** From the confirming tap until all that follows the payment is over. */
    isBusy,
    /** Shows the sheet. */
    open(subject: Subject) {
      if (isBusy.value) return
      current.value = subject
      isOpen.value = true
    },
    close() {
      if (isOpen.value) isPutOff = !isBusy.value
      isOpen.value = false
    },
    choose: (chosen: PaymentProvider) => void (provider.value = chosen),
    /** Pays with the provider that is ticked in the page. */
    pay: (subject: Subject) => run(subject, false),
    /** A tap on a row that pays. */
    async payWith(chosen: PaymentProvider) {
      if (!isBusy.value) provider.value = chosen
      await run(current.value as Subject, false)
    },
    /** The sheet's two buttons. A sheet that is sliding away takes no more taps. */
    confirm: async () => (isOpen.value ? run(current.value as Subject, true) : undefined),
    async cancel() {
      if (isBusy.value || !isOpen.value) return
      isOpen.value = false
      if (!cancelHint) return
      const answer = await askUser({ title: '是否确认取消支付', content: cancelHint, cancelText: '继续支付' })
      if (answer === 'cancel') isOpen.value = true
      if (answer === 'confirm') await unpaid?.()
    },
  })
}

export type Payment = Omit<ReturnType<typeof usePayChoice>, 'open' | 'pay'>
