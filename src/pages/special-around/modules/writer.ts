import type { ProviderName } from '@/common/messages/specialAround'
import { useUserStore } from '@/store'

/** The user's name for likes, favourites and replies. */
export function accountName() {
  const { userName, realName, phone } = useUserStore().userInfo
  return userName || realName || phone
}

/** The user's name for reviews and consultations: the nickname, if there is one. */
export const publicName = () => useUserStore().userInfo.nickName || accountName()

/** The fields of a comment that identify its author (the user) and its subject (a provider or a consultation). */
export function commentOn({ id, providerCode, providerName }: ProviderName, userName: string) {
  const { phone, headPortrait } = useUserStore().userInfo
  return { userType: '2', subjectId: String(id), providerCode, providerName, userName, phone, userAvatar: headPortrait }
}
