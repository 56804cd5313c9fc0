import type { Plugin } from 'vite'

/** Runs the local backend inside the development server. */
export const sandboxPlugin = (): Plugin => ({
  name: 'sandbox',
})
