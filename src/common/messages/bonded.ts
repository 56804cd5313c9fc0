import type { BondedEmployee } from '@/api/bondedCompanyEmployee'

declare module '@/platform/messages' {
  interface PageMessages {
    /** Tells the portal to count again what waits for a review. */
    AuditQuantity: undefined
    channel2_personnelManagement_modify: BondedEmployee
  }
}
