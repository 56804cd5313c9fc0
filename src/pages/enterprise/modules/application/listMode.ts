import { usePage } from '@/platform'

export const [asApplicant, asApprover] = [0, 1]

/** Whose applications a page lists: the user's own (0) or those to approve (1); -1 if its address does not say. */
export const usePageType = () => Number(usePage().query.pageType || -1)
