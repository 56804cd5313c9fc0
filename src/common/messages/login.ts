declare module '@/platform/messages' {
  interface PageMessages {
    /** For the sign-in that follows a registration. */
    'registered-phone': string
  }
}

export {}
