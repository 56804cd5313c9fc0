import { useUserStore } from '@/store'

/** The user, as a new moment or comment names its author. */
export function writer() {
  const { id: userId, nickName: userName, headPortrait: userImg, userType, phone } = useUserStore().userInfo
  return { userId, userName, userImg, userType, phone }
}
