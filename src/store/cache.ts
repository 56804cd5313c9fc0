import { storage } from '@/platform'

export const ACCESS_TOKEN = 'Access-Token'
export const MD5_USER_ID = 'MD5_USER_ID'
export const USER_INFO = 'USER_INFO'
export const LOGIN_USER_INFO = 'LOGIN_USER_INFO'
export const MENU_TREE = 'MENU_INFO'
export const TENANT_ID = 'TENANT_ID'
export const AREA_ID = 'AREA_ID'
export const AREA_LIST = 'AREA_LIST'
export const IS_MANAGER = 'IS_MANAGER'
export const CERTIFIED_STATUS = 'CERTIFIED_STATUS'
export const ENTERPRISE_INFO = 'ENTERPRISE_INFO'
export const ALL_ENTERPRISE = 'ALL_ENTERPRISE'
export const CURRENT_ENTERPRISE_ID = 'CURRENT_ENTERPRISE_ID'
export const USER_HABIT_LIST = 'USER_HABIT_LIST'
export const LAST_USER_ID = 'LAST_USER_ID'
export const INTEGRAL_DATE = 'INTEGRAL_DATE'
export const IS_WEAK_PWD = 'IS_WEAK_PWD'
export const APARTMENT_BIND_LIST = 'APARTMENT_BIND_LIST'
export const APARTMENT_INVOICE_INFO = 'APARTMENT_INVOICE_INFO'
export const INVOICE_INFO = 'INVOICE_INFO'
/** The id of the enterprise for which the user filled in the invoice header in `INVOICE_INFO`. */
export const INVOICE_INFO_OWNER = 'INVOICE_INFO_OWNER'
/** The pass tab's last door code, for use without network. */
export const PASS_QRCODE = 'cache-pass-qrcode'
/** The user, area and enterprise for which the door code in `PASS_QRCODE` is valid; it is shown for no others. */
export const PASS_QRCODE_OWNER = 'cache-pass-qrcode-owner'

export const SETDEVUUID = 'SETDEVUUID'
export const GAIN_BASE_URL = 'GAIN_BASE_URL'
export const API_BASE_URL = 'API_BASE_URL'
export const DEVICE_TYPE = 'DEVICE_TYPE'
export const DEVICE_ID = 'DEVICE_ID'
export const OS_PLATFORM = 'OS_PLATFORM'
export const APP_VERSION = 'APP_VERSION'
export const MOB_SYS_INFO = 'MOB_SYS_INFO'

export const MALL_SHOPPING_CART_NUM = 'MALL_SHOPPING_CART_NUM'
export const MALL_ORDER_NUM = 'MALL_ORDER_NUM'
export const BONDED_ADMIN_INFO = 'BONDED_ADMIN_INFO'

export const VARDO_THEME = 'VARDO_THEME'
export const VARDO_CURRENT_THEME = 'VARDO_CURRENT_THEME'
export const VARDO_FILTER_STYLE = 'VARDO_FILTER_STYLE'

const expiryKey = (key: string) => `${key}_vardoapp`
const secondsNow = () => Math.floor(Date.now() / 1000)

/** The value as it was stored; undefined when there is none, when it has expired, or when it cannot be read. */
export function storedValue<Value>(key: string): Value | undefined {
  try {
    const expiry = Number.parseInt(storage.get<string>(expiryKey(key)) ?? '', 10)
    return expiry && expiry < secondsNow() ? undefined : storage.get<Value>(key)
  } catch (error) {
    console.warn('stored value is unreadable', key, error)
    return undefined
  }
}

/** Values in the phone's storage, which survive restarts. Each can have an expiry in seconds. */
export const $cache = {
  put(key: string, value: unknown, seconds?: number | string) {
    storage.set(key, value)
    const lifetime = Number.parseInt(String(seconds), 10)
    if (lifetime > 0) storage.set(expiryKey(key), String(secondsNow() + lifetime))
    else storage.remove(expiryKey(key))
  },
  /** Returns the stored value. If that is missing or falsy (0, '', false), returns `fallback`, or else false. */
  get<Value>(key: string, fallback?: Value): Value | false {
    if (!key) return 'key值不能为空' as Value
    return storedValue<Value>(key) || fallback || false
  },
  remove(key: string) {
    storage.remove(key)
    storage.remove(expiryKey(key))
  },
  clear: () => storage.clear(),
}
