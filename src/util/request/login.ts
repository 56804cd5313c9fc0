import { requestContext } from './context'
import { markTold } from './refusal'

let isKept = false
const letGo = () => {
  isKept = false
}
export const mayEndLogin = () => !isKept

/** Nothing that is asked before the next touch or key ends the login. */
export function keepLogin() {
  isKept = true
  for (const touch of ['pointerdown', 'keydown']) addEventListener(touch, letGo, { capture: true, once: true })
}

/**
 * Pages load by themselves once somebody has signed in, and what fails there each time would throw them out each time.
 * So the login is kept from before `signIn` until the first touch after it, unless that lets it go.
 */
export async function keepingLogin<Result>(signIn: (letGo: () => void) => Promise<Result>) {
  isKept = true
  try {
    return await signIn(letGo)
  } finally {
    if (isKept) keepLogin()
  }
}

let leaving = false

/** A late answer to an earlier session must not end the present one, hence the token that the request carried. */
function endSession(carriedToken: string) {
  const app = requestContext()
  if (!carriedToken || carriedToken !== app.session().token) return false
  app.onLoginExpired()
  return true
}

/** Leads to the sign-in page and tells why, so that nobody needs to tell of the `refusal` any more. */
export function expireLogin(carriedToken: string, refusal: object) {
  markTold(refusal)
  if (!endSession(carriedToken)) return
  const app = requestContext()
  void app.openLogin()
  app.toast('登录过期，请重新登录')
}

export async function forceLogout(carriedToken: string) {
  const app = requestContext()
  if (carriedToken !== app.session().token) return
  const tell = () => app.toast('服务端响应错误，请您重新登录')
  // The logout may take half a minute.
  tell()
  if (leaving) return
  leaving = true
  const isLoggedOut = await app.logOut().then(
    () => true,
    () => false,
  )
  // A backend in trouble refuses the logout, too. With the token kept, the login page's own requests would fail, log
  // out and open it again without end.
  if (isLoggedOut || endSession(carriedToken)) {
    await Promise.allSettled([app.openLogin()])
    tell()
  }
  leaving = false
}
