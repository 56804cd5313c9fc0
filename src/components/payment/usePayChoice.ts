import { reactive, ref, shallowRef } from 'vue'
import { askUser } from '@/common/modal'
import { onBackPress, toast, usePage, type PaymentProvider } from '@/platform'

export interface PayChoiceOptions {
  /** With it "取消" first asks whether to pay later, in these words: they say where the unpaid order can be found. */
  cancelHint?: string
  /** Called when the user pays later, and after the message of a failed payment. */
  unpaid?: () => unknown
}

export interface PayTap<Subject> {
  /** What the page has handed to `open` or `pay`, such as the row of a list. */
  subject: Subject
  provider: PaymentProvider
  /** The tap was on the sheet's button, so the sheet is still open. */
  bySheet: boolean
}

/** The choice of the provider, in a sheet or in the page, and the tap that pays; for `<pay-sheet>` and `<pay-rows>`. */
export function usePayChoice<Subject = void>(
  pay: (tap: PayTap<Subject>) => Promise<unknown>,
  { cancelHint, unpaid }: PayChoiceOptions = {},
) {
  const page = usePage()
  const provider = ref<PaymentProvider | undefined>('wxpay')
  const isOpen = ref(false)
  const isBusy = ref(false)
  const current = shallowRef<Subject>()
  /** The sheet was closed by a tap beside it or by the back key, not by 取消. */
  let isPutOff = false
  onBackPress(() => {
    // Tell where the order can be paid: it exists by now, but the form that is left looks as if it did not.
    if (isPutOff && !isOpen.value && cancelHint && unpaid) toast(cancelHint)
    return false
  })

  async function run(subject: Subject, bySheet: boolean) {
    const chosen = provider.value
    if (!chosen || isBusy.value) return
    isBusy.value = true
    try {
      await page.locked(() => pay({ subject, provider: chosen, bySheet }))
    } finally {
      isBusy.value = false
    }
  }

  return reactive({
    provider,
    isOpen,
    /** From the tap that pays until all that follows the payment is over. */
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
    /** For rows that pay at a tap. */
    async payWith(chosen: PaymentProvider) {
      if (!isBusy.value) provider.value = chosen
      await run(current.value as Subject, false)
    },
    /** The sheet's two buttons. They do nothing while the sheet is sliding away. */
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
