import { within } from '@/platform/errors'
import { requestContext, type SessionValues } from './context'
import { markTold } from './refusal'
import { addressOf, send, type Answer } from './transport'
import type { ApiResponse } from './types'

/** Milliseconds for which a failed request waits to learn whether the login is still valid. */
const longestQuestion = 5_000

/**
 * Recognises an answer that may mean an expired login: a 401, or an error with `status` 500 in its body, which some
 * servers send in place of a 401. Undefined for any other answer.
 */
export function loginFault({ ok, status, body }: Answer) {
  const { code, status: stated } = (body ?? {}) as Partial<ApiResponse & { status: number }>
  if (code === 401 || status === 401) return 401
  return !ok && stated === 500 ? 500 : undefined
}
type LoginFault = NonNullable<ReturnType<typeof loginFault>>

/**
 * The notice for a 401 without a message while the login is still valid: one of the park's services may no longer know
 * the login, although the others do.
 */
export const lostService = '服务端响应错误，请您稍后再试，或重新登录'

/** What the backend's answer tells about the login. `unclear`: no answer came, or it does not tell. */
type Reply = LoginFault | 'valid' | 'unclear'

function replyIn(answer: Answer): Reply {
  const { code } = (answer.body ?? {}) as Partial<ApiResponse>
  // With 429, or 502 and above, the park's own service is busy or down, so nobody could sign in again: keep the login
  // until it is back.
  const isKept = code === 0 || code === 200 || answer.status === 429 || answer.status >= 502
  return isKept ? 'valid' : (loginFault(answer) ?? 'unclear')
}

async function ask(question: { path: string; query: object }): Promise<Reply> {
  const call = { ...question, method: 'GET', options: {} } as const
  return within<Reply>(longestQuestion, send(addressOf(call), call).then(replyIn), 'unclear')
}

let asked: { token: string; reply: Promise<Reply> } | undefined

/**
 * Asks the backend whether the login is still valid. Requests that fail while this question is open share its answer.
 */
function askOnce(token: string, question: Parameters<typeof ask>[0]) {
  if (asked?.token === token) return asked.reply
  const own = { token, reply: ask(question) }
  asked = own
  void own.reply.then(() => {
    if (asked === own) asked = undefined
  })
  return own.reply
}

function replyFor(token: string, fault: LoginFault, path: string) {
  const question = requestContext().loginQuestion()
  if (!question) return 'unclear'
  // The failed request was itself the one that tests the login, so do not send it again. A 401 ends the login. A 500
  // does not: otherwise nobody could stay signed in while this operation alone is out of order.
  if (path === question.path) return fault === 401 ? fault : 'valid'
  return askOnce(token, question)
}

/**
 * Ends the login of a failed request unless it is still valid. Another request with the same token tests that, since
 * the failed operation alone may be out of order. Returns whether the login is over and the user knows it: the first
 * call that finds it over tells them and opens the sign-in page. False if the user has signed in again meanwhile.
 */
async function endIfOver(token: string, fault: LoginFault, path: string): Promise<boolean> {
  const app = requestContext()
  const present = () => app.session().token
  if (present() !== token) return !present()
  const reply = await replyFor(token, fault, path)
  if (present() !== token) return !present()
  // If the reply is unclear, the answer to the failed request decides: a 401 ends the login, a 500 does not.
  if (reply === 'valid' || (reply === 'unclear' && fault === 500)) return false
  app.endLogin()
  app.toast([fault, reply].includes(401) ? '登录过期，请重新登录' : '服务端响应错误，请您重新登录')
  // Let the failed request settle first: its page may have to show a dialog about the failure, and could not do so
  // under the sign-in page.
  setTimeout(() => void app.openLogin())
  return true
}

/**
 * Call this after every request, even if no answer came. `fault` is undefined if the answer cannot end the login.
 * Throws in place of a 401 if the login of the request is over, and in place of any answer if somebody else has signed
 * in. Returns whether a 500 has ended the login, of which the user then knows.
 */
export async function checkLogin(
  login: Pick<SessionValues, 'token' | 'md5UserId'>,
  fault: LoginFault | undefined,
  path: string,
) {
  const isOver = !!fault && !!login.token && (await endIfOver(login.token, fault, path))
  if (isFormerUser(login) || (isOver && fault === 401)) throw endedLogin()
  // The same user has signed in again. Let the page tell them of the failure, but not by the backend's message, which
  // would ask them to sign in.
  const isRenewed = login.token !== requestContext().session().token
  if (fault === 401 && isRenewed) throw { code: 401, msg: '登录已更新，请重试', data: null }
  return isOver
}

/** Whether somebody else has signed in on this phone since the request was sent. */
function isFormerUser({ token, md5UserId }: Pick<SessionValues, 'token' | 'md5UserId'>) {
  const present = requestContext().session()
  return !!token && !!present.token && present.md5UserId !== md5UserId
}

/**
 * The refusal for a request whose login is over, or whose user is no longer the one who is signed in. It is marked as
 * told, so that no page shows a notice of it.
 */
function endedLogin(): ApiResponse {
  const refusal = { code: 401, msg: '', data: null }
  markTold(refusal)
  return refusal
}
