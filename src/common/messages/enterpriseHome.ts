export {}

declare module '@/platform/messages' {
  interface PageMessages {
    /** Goes to every page that the enterprise home opens. */
    'credit-code': Record<string, never>
  }
}
