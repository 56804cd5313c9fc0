declare module '@/platform/messages' {
  interface PageMessages {
    /** The phone number of a user who has just registered or set a new password: the sign-in page fills it in. */
    'registered-phone': string
  }
}

export {}
