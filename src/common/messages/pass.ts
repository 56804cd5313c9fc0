/*
 * Types the message that carries an issued invitation.
 */
import type { IssuedInvitation } from '@/api/visitor'

declare module '@/platform/messages' {
  interface PageMessages {
    'key-2-invite-detail': IssuedInvitation
  }
}
