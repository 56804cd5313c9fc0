import { usePage } from '@/platform'

export const [asApplicant, asApprover] = [0, 1]

/**
 * Whether the user has opened a list of applications as an applicant (0) or as an approver (1); -1 if the page's
 * address does not say.
 */
export const usePageType = () => Number(usePage().query.pageType || -1)
