import type { EnterpriseOption } from '@/api/enterpriseTenant'

declare module '@/platform/messages' {
  interface AppEvents {
    'certification-added-event': { refresh: boolean }
    /** The enterprise that was picked in the sheet of the certification form. */
    'key-2-certification': EnterpriseOption
    /** Whether that sheet is to stand open. */
    'show': boolean
  }
}
