import { reactive, watch } from 'vue'
import type { UserInfo } from '@/api/types'
import { storedFiles } from '@/common/files'
import { useUserStore } from '@/store'

export const sexes = [{ text: '男', value: 1 }, { text: '女', value: 2 }, { text: '保密', value: 3 }]

/** What is sent for somebody who has not said it. */
export const unsaidSex = 3

const blank = {
  headPortrait: '', realName: '', nickName: '', phone: '', mail: '', birthday: '', sex: 0, sexStr: '', note: '',
}
type Profile = typeof blank & Partial<UserInfo>

/**
 * The session's user as a form, its portrait as a plain path. When the session's record changes meanwhile, fields that
 * were edited here keep their text.
 */
export function useProfile() {
  const profile = reactive<Profile>({ ...blank })
  const taken: Record<string, unknown> = { ...blank }

  watch(() => useUserStore().userInfo, (user) => {
    const given = { ...user, headPortrait: storedFiles(user.headPortrait)[0]?.url }
    const fresh = Object.entries(given).filter(([field, value]) => value && profile[field as keyof Profile] === taken[field])
    Object.assign(taken, Object.fromEntries(fresh))
    Object.assign(profile, Object.fromEntries(fresh))
  }, { immediate: true })

  return profile
}
