import type { BondedEmployee, StaffForm } from '@/api/bondedCompanyEmployee'

declare module '@/platform/messages' {
  interface PageMessages {
    /** The number of applications that wait for a review has changed: the bonded zone's home page counts them again. */
    AuditQuantity: undefined
    channel2_personnelManagement_modify: BondedEmployee
    /** What was changed about a member of staff, once it is saved. */
    savedStaff: StaffForm
  }
}
