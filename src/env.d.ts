/// <reference types="vite/client" />
declare const __APP_VERSION__: string
/** True if the build is for no park's backend: only then does it hold the played payment, printer and services. */
declare const __FOR_LOCAL_BACKEND__: boolean
declare module '@vant/touch-emulator'
