import { requestContext } from './context'
import { markTold } from './refusal'

export function onNextTouch(listener: () => void) {
  for (const type of ['pointerdown', 'keydown']) addEventListener(type, listener, { capture: true, once: true })
}

let isKept = false
const letGo = () => {
  isKept = false
}
/** Answers that have just come to what could not end the login. */
let justAnswered = 0

export const mayEndLogin = () => !isKept && !justAnswered

/**
 * Pages load by themselves once somebody has signed in, and what fails there each time would throw them out each time.
 * So no answer ends the login from before `signIn` until the first touch or key after it, unless that lets it go.
 */
export async function keepingLogin<Result>(signIn: (letGo: () => void) => Promise<Result>) {
  isKept = true
  try {
    return await signIn(letGo)
  } finally {
    // What has come back asks first: a second tap on the button may still be on its way.
    setTimeout(() => onNextTouch(letGo))
  }
}

/** Many a page asks one thing after the other: what follows at once is no more asked by a touch in between. */
export async function withFollowers<Answer>(answer: Promise<Answer>) {
  if (mayEndLogin()) return answer
  try {
    return await answer
  } finally {
    justAnswered += 1
    setTimeout(() => {
      justAnswered -= 1
    })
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
