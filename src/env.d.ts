/// <reference types="vite/client" />
declare const __APP_VERSION__: string
/**
 * True for a build without `VITE_API_BASE_URL`, which uses the local backend. Only such a build holds the code for
 * played things, such as the payment and the printer.
 */
declare const __FOR_LOCAL_BACKEND__: boolean
declare module '@vant/touch-emulator'
