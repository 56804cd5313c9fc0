/// <reference types="vite/client" />
declare const __APP_VERSION__: string
/**
 * True for a build without a park's backend. Only such a build holds the played payment, printer and outside services.
 */
declare const __FOR_LOCAL_BACKEND__: boolean
declare module '@vant/touch-emulator'
