/*
 * Merges two message names into `PageMessages`, each carrying one whole imported record.
 */
import type { ItemShareInfo } from '@/api/itemShareInfo'
import type { ItemUserInfo } from '@/api/itemUserInfo'

declare module '@/platform/messages' {
  interface PageMessages {
    acceptMainMemberInfo: ItemUserInfo
    acceptShareholderInfo: ItemShareInfo
  }
}
