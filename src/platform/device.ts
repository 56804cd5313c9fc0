/**
 * The services of the phone. All of them can be called in a browser, too, but some do nothing there. The label printer
 * and payments have modules of their own.
 */
export {
  appVersion,
  canLoadHttp,
  closeSplash,
  forgetSites,
  lockPortrait,
  onActive,
  onInFront,
  openOutside,
  quitApp,
  restartApp,
  webAddress,
} from './app'
export type { Card } from './asking'
export {
  brightness,
  copyText,
  dial,
  releaseBrightness,
  setBadge,
  setBrightness,
  setLightIcons,
  vibrate,
} from './controls'
export { DeviceError, doWithout } from './errors'
export {
  cacheSize,
  clearCache,
  installPackage,
  downloadFile,
  openDocument,
  readFile,
  releaseFile,
  saveToAlbum,
  type PickedFile,
} from './files'
export { hideKeyboard, onKeyboardHeight, reveal } from './keyboard'
export { chooseFile, chooseMedia } from './media'
export { networkType, onNetworkChange, type NetworkChange } from './network'
export type { PaymentOrder } from './payment'
export type { PaymentProvider } from './payProviders'
export {
  isLocationOn,
  openAppSettings,
  openSystemSettings,
  requestPermission,
  type PermissionName,
} from './permissions'
export type { Point } from './places'
export { setTestPermission, setTestPosition } from './played'
export { choosePlace, currentPosition, openMap, type Position } from './position'
export { previewPictures } from './preview'
export { scanCode } from './scanner'
export { secureStore } from './secureStore'
export { shareCard } from './share'
export { preparePlatform } from './start'
export { platformNumbers, playPlatform, systemInfo, type SystemInfo } from './system'
