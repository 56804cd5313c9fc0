declare module '@/platform/messages' {
  interface PageMessages {
    'channel-2-collection-records': { title: string }
  }
}

export {}
