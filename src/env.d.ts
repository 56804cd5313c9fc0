/// <reference types="vite/client" />
declare const __APP_VERSION__: string
/** No park's backend is named: only then does the build hold what plays payment, printer and outside services. */
declare const __FOR_LOCAL_BACKEND__: boolean
declare module '@vant/touch-emulator'
