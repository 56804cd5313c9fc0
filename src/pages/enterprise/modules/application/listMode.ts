import { usePage } from '@/platform'

export const [asApplicant, asApprover] = [0, 1]

/** Whose list a page of applications is; -1 when its address does not say. */
export const usePageType = () => Number(usePage().query.pageType || -1)
