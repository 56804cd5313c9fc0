import { computed, reactive, ref, shallowRef } from 'vue'
import { findListByName, type InvoiceCompany } from '@/api/invoiceCompany'
import { doWithout } from '@/platform'
import { withoutToast } from '@/util/request'

/** Suggests companies for the name that is typed into an invoice's header, and fills the header with the chosen one. */
export function useCompanyLookup(header: { payerName: string; payerRegisterNo: string }) {
  const found = shallowRef<InvoiceCompany[]>([])
  const isOpen = ref(false)
  /**
   * The typed name to which `found` belongs. Only while the field holds this name may an empty list say that there is
   * no such company.
   */
  let answered = ''
  let round = 0

  async function handleInput(name: string) {
    header.payerName = name
    const ownRound = ++round
    const reply = await findListByName({ name }, withoutToast).catch(doWithout)
    if (!reply || ownRound !== round) return
    answered = name
    found.value = reply.data ?? []
    isOpen.value = true
  }

  const filterList = computed(() => found.value.filter(({ payerName }) => payerName?.includes(header.payerName)))

  function searchClick({ payerRegisterNo }: InvoiceCompany) {
    const company = found.value.find(other => other.payerRegisterNo === payerRegisterNo)
    if (payerRegisterNo) Object.assign(header, { payerName: company?.payerName ?? '', payerRegisterNo })
    isOpen.value = false
    round += 1
  }

  return reactive({
    isShown: computed(
      () => isOpen.value && !!header.payerName && (filterList.value.length > 0 || header.payerName === answered),
    ),
    filterList,
    handleInput,
    searchClick,
  })
}
