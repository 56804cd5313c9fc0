import { reactive, watch } from 'vue'
import { useUserStore } from '@/store'

/** Who files a work order. The enterprise is left to its picker, which starts with the first one. */
export function useApplicant() {
  const session = useUserStore()
  const { userId, phone } = session.userInfo
  const applicant = reactive({ enterpriseName: '', realName: '', contacts: '', mobile: phone, userId })
  watch(
    () => session.currentEnterpriseInfo.realName ?? '',
    name => Object.assign(applicant, { realName: name, contacts: name }),
    { immediate: true },
  )
  return applicant
}
