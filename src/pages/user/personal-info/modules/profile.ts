import { reactive } from 'vue'
import type { UserInfo } from '@/api/types'
import { storedFiles } from '@/common/files'
import { usePresets } from '@/components/submit-form/usePresets'
import { doWithout } from '@/platform'
import { useUserStore } from '@/store'
import { withoutToast } from '@/util/request'

export const sexes = [
  { text: '男', value: 1 },
  { text: '女', value: 2 },
  { text: '保密', value: 3 },
]

/** The code of "保密", which is sent for users who have not chosen a sex. */
export const unsaidSex = 3

const blank: Partial<UserInfo> & { sexStr: string } = {
  headPortrait: '',
  realName: '',
  nickName: '',
  phone: '',
  mail: '',
  birthday: '',
  sex: 0,
  sexStr: '',
  note: '',
}

/**
 * The signed-in user's data for a form. `headPortrait` is always the picture's path, even if the backend has sent a
 * JSON list of files. The form sends all fields, so call `isLoaded` before that: the park may have changed the record
 * since the session was loaded, and old values would undo that. It waits for the record, and rejects if that does not
 * load at a second try either.
 */
export function useProfile() {
  const session = useUserStore()
  const profile = reactive({ ...blank })
  usePresets(profile, () => {
    const { token, userInfo } = session
    // Keep the fields when the login ends: the user may sign in again above this page, and go on here.
    if (!token) return undefined
    const user = { ...userInfo, headPortrait: storedFiles(userInfo.headPortrait)[0]?.url }
    return { ...blank, ...Object.fromEntries(Object.entries(user).filter(([, value]) => value)) }
  })
  const area = { areaId: session.areaid, tenantId: session.tenantid }
  const load = () => session.initUserAndMenus(area, withoutToast)
  const firstTry = load().catch(doWithout)
  const isLoaded = async () => !!((await firstTry) ?? (await load()))
  return { profile, isLoaded }
}
