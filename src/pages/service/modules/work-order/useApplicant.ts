import { reactive } from 'vue'
import { usePresets } from '@/components/submit-form/usePresets'
import { useUserStore } from '@/store'

/** Who files a work order. The enterprise is left to its picker, which starts with the first one. */
export function useApplicant() {
  const session = useUserStore()
  const { userId } = session.userInfo
  const applicant = reactive({ enterpriseName: '', realName: '', contacts: '', mobile: '', userId })
  usePresets(applicant, () => {
    const { realName } = session.currentEnterpriseInfo
    return { realName: realName ?? '', contacts: realName ?? '', mobile: session.userInfo.phone }
  })
  return applicant
}
