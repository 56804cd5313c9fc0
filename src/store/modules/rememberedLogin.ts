import { computed, ref } from 'vue'
import { LOGIN_USER_INFO } from '../cache'
import { secureStore } from '@/platform'
import { keptRef } from '../keptRef'
import type { LoginInfo } from '../types'

const passwordKey = 'password'
const nothing: LoginInfo = { type: '1', phone: '', password: '' }

/**
 * The phone number and password that the sign-in page fills in. The password is kept only in the phone's protected
 * storage, and is moved there if an older version has stored it beside the phone number.
 */
export function useRememberedLogin() {
  const kept = keptRef<Omit<LoginInfo, 'password'>>(LOGIN_USER_INFO, { type: '1', phone: '' })
  const password = ref('')

  const loginInfo = computed<LoginInfo>(() =>
    kept.value.type === '2' ? { ...kept.value, password: password.value } : nothing,
  )

  async function readPassword() {
    const { password: unprotected, ...rest } = kept.value as LoginInfo
    if (unprotected) return saveLoginInfo({ ...rest, password: unprotected })
    password.value = (await secureStore.get(passwordKey)) ?? ''
  }
  async function saveLoginInfo({ password: given, ...info }: LoginInfo) {
    kept.value = info
    await (info.type === '2' ? secureStore.set(passwordKey, given) : secureStore.remove(passwordKey))
    // Read the password back, so that the sign-in page fills in only what the protected storage has kept. A browser has
    // no such storage, so no password is filled in there.
    await readPassword()
  }

  if (kept.value.type === '2') void readPassword()
  return { loginInfo, saveLoginInfo }
}
