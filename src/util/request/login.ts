import { requestContext } from './context'

let leaving = false

/** A late answer to an earlier session must not end the present one, hence the token that the request carried. */
export function expireLogin(carriedToken: string) {
  const app = requestContext()
  if (!carriedToken || carriedToken !== app.session().token) return
  app.onLoginExpired()
  void app.openLogin()
  app.toast('登录过期，请重新登录')
}

export async function forceLogout(carriedToken: string) {
  const app = requestContext()
  if (leaving || carriedToken !== app.session().token) return
  leaving = true
  await Promise.allSettled([app.logOut()])
  await Promise.allSettled([app.openLogin()])
  leaving = false
}
