declare module '@/platform/messages' {
  interface PageMessages {
    'channe_shopping-cart_detail': { id: string }
  }
}

export {}
