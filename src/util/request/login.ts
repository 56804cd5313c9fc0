import { within } from '@/platform/errors'
import { requestContext, type SessionValues } from './context'
import { markTold } from './refusal'
import { addressOf, send, type Answer } from './transport'
import type { ApiResponse } from './types'

/** Milliseconds that a failed request waits for the answer to `ask`. */
const longestQuestion = 5_000

/** What an expired login answers (401) and what a server in trouble does (500); undefined for any other answer. */
export function loginFault({ ok, status, body }: Answer) {
  const { code, status: stated } = (body ?? {}) as Partial<ApiResponse & { status: number }>
  if (code === 401 || status === 401) return 401
  return !ok && stated === 500 ? 500 : undefined
}
export type LoginFault = NonNullable<ReturnType<typeof loginFault>>

/** For a 401 without a reason while the login stands: some parks lose the session of one service only. */
export const lostService = '服务端响应错误，请您稍后再试，或重新登录'

type Reply = LoginFault | 'accepted' | 'none'

async function ask(question: { path: string; query: object }): Promise<Reply> {
  const call = { ...question, method: 'GET', options: {} } as const
  const reply = send(addressOf(call), call).then(answer => loginFault(answer) ?? 'accepted')
  return within<Reply>(longestQuestion, reply, 'none')
}

let asked: { token: string; reply: Promise<Reply> } | undefined

/** One question serves all requests that fail while it is under way. */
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
  if (!question) return 'none'
  // The failed operation is the question itself. While that is out of order (500), it must not lock everybody out.
  if (path === question.path) return fault === 401 ? fault : 'accepted'
  return askOnce(token, question)
}

/**
 * Whether the login that a failed request carried is over. The operation itself may be out of order, so the client asks
 * one more question with the same token, and ends the login only if that fails as well. Then the user is told, and comes
 * to the sign-in page.
 */
export async function isLoginOver(token: string, fault: LoginFault, path: string): Promise<boolean> {
  const app = requestContext()
  const isPresent = () => app.session().token === token
  if (!token || !isPresent()) return !!token
  const reply = await replyFor(token, fault, path)
  if (!isPresent()) return true
  // Without a reply, a 401 counts: the backend has said that the login has expired. A 500 says nothing of the kind.
  if (reply === 'accepted' || (reply === 'none' && fault === 500)) return false
  app.endLogin()
  app.toast([fault, reply].includes(401) ? '登录过期，请重新登录' : '服务端响应错误，请您重新登录')
  // Only when the failed request has settled: what its page tells of it would otherwise wait below the sign-in page.
  setTimeout(() => void app.openLogin())
  return true
}

/** Whether somebody else has signed in on this phone since the request was sent. */
export function isFormerUser({ token, md5UserId }: Pick<SessionValues, 'token' | 'md5UserId'>) {
  const present = requestContext().session()
  return !!token && !!present.token && present.md5UserId !== md5UserId
}

/** The refusal for a request whose login is over. The user has been told, so no page tells of it again. */
export function endedLogin(): ApiResponse {
  const refusal = { code: 401, msg: '', data: null }
  markTold(refusal)
  return refusal
}
