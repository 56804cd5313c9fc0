import { usePage } from '@/platform'

export const [asApplicant, asApprover] = [0, 1]

/** Whose applications a page shows: one of the two codes above, or -1 if the page's address does not say. */
export const usePageType = () => Number(usePage().query.pageType || -1)
