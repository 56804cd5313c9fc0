import { useUserStore } from '@/store'

/** The fields by which a new moment or comment identifies its author: the user. */
export function writer() {
  const { id: userId, nickName: userName, headPortrait: userImg, userType, phone } = useUserStore().userInfo
  return { userId, userName, userImg, userType, phone }
}
