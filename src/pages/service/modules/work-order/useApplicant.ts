import { reactive } from 'vue'
import { usePresets } from '@/components/submit-form/usePresets'
import { useUserStore } from '@/store'

/**
 * The fields that describe the person who files a work order. `enterpriseName` is empty until the form's enterprise
 * picker fills it in.
 */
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
