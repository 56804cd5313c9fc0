import { toast } from '@/platform'

export const notSetUpText = '该服务暂未开通'

/** Whether an outside service has all the settings that it needs; if not, the user is told. */
export function isSetUp(...needed: string[]) {
  const hasAll = needed.every(Boolean)
  if (!hasAll) toast(notSetUpText)
  return hasAll
}
