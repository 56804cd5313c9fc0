import { reactive } from 'vue'
import type { UserInfo } from '@/api/types'
import { storedFiles } from '@/common/files'
import { usePresets } from '@/components/submit-form/usePresets'
import { useUserStore } from '@/store'

export const sexes = [
  { text: '男', value: 1 },
  { text: '女', value: 2 },
  { text: '保密', value: 3 },
]

/** The code of "保密", which is sent for users who have not chosen a sex. */
export const unsaidSex = 3

/**
 * The signed-in user's data for a form. `headPortrait` is always the picture's path, even if the backend has sent a
 * JSON list of files.
 */
export function useProfile() {
  const profile = reactive<Partial<UserInfo> & { sexStr: string }>({
    headPortrait: '',
    realName: '',
    nickName: '',
    phone: '',
    mail: '',
    birthday: '',
    sex: 0,
    sexStr: '',
    note: '',
  })
  usePresets(profile, () => {
    const { userInfo } = useUserStore()
    const user = { ...userInfo, headPortrait: storedFiles(userInfo.headPortrait)[0]?.url }
    return Object.fromEntries(Object.entries(user).filter(([, value]) => value))
  })
  return profile
}
