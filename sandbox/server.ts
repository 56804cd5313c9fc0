/*
 * Answers the requests of the app and the office page on the local machine. Loading the module
 * first imports the resource files, which register operations, and then builds the routes from
 * `operations`, so this order must stay. A request to an operation passes `misbehave`, which can
 * replace or alter the answer, and then `answer`, which wraps the result in an envelope of code,
 * message and data. A Refusal is reported with its own message, while another error is noted in
 * the journal and reported as 50000. Tests and servers enter through `handle`.
 */
import { readdirSync } from 'node:fs'
import { Hono, type Context, type Next } from 'hono'
import { cors } from 'hono/cors'
import { html } from 'hono/html'
import { Answer, codeOf, Refusal } from './kit/answers'
import { blanked, faultFor, texted } from './kit/faults'
import { sendFile } from './kit/sendFile'
import { noteBroken, noteFailure, noteMissing } from './kit/journal'
import { Call, operations, type SandboxOperation } from './kit/operations'
import { site } from './kit/site'
import { saveSoon } from './kit/store'
import { withTextCodes } from './kit/textCodes'
import { webPage } from './kit/webPage'
import { office } from './office/routes'
import './menus/index'

// Sorting makes the order of registration independent of the file system. A file that fails is
// noted, and the others still load.
for (const file of readdirSync(new URL('./resources', import.meta.url)).sort()) {
  if (!file.endsWith('.ts') || file.endsWith('.test.ts')) continue
  try {
    await import(/* @vite-ignore */ new URL(`./resources/${file}`, import.meta.url).href)
  } catch (error) {
    noteBroken(`sandbox/resources/${file}`, error)
  }
}

const envelope = (code: number, msg: string, data: unknown = null) => ({ code, msg, data })

/** Reports a failure: as JSON to the app, and as a web page to somebody who has opened a shared link in a browser. */
const failure = (context: Context, code: number, msg: string) =>
  context.req.header('accept')?.includes('text/html')
    ? webPage(msg, html`<h2>${msg}</h2>`)
    : context.json(envelope(code, msg))

const refusal = (context: Context, error: Refusal) =>
  failure(context, codeOf(error, context.req.path, !!context.req.header('token')), error.message)

async function inputOf(context: Context): Promise<unknown> {
  // A name that occurs once gives a text, a repeated one a list: `?a=1&b=2&b=3` becomes `{ a: '1',
  // b: ['2', '3'] }`.
  const query = Object.fromEntries(
    Object.entries(context.req.queries()).map(([name, values]) => [name, values.length > 1 ? values : values[0]]),
  )
  const type = context.req.header('content-type') ?? ''
  if (context.req.method === 'GET' || !type) return { ...query, ...context.req.param() }
  const body: unknown = type.includes('json') ? await context.req.json() : await context.req.parseBody({ all: true })
  // A list is passed on as it is, since spreading it would make an object with index keys.
  // Otherwise the path wins over the body, and the body over the query.
  return Array.isArray(body) ? body : { ...query, ...(body as object), ...context.req.param() }
}

async function answer(context: Context, operation: SandboxOperation): Promise<Response> {
  const name = `${operation.method} ${operation.path}`
  try {
    const call = new Call(await inputOf(context), context.req.raw.headers, new URL(context.req.url).host)
    // Reading `me` throws a Refusal if the caller is not signed in, so operations that do not use
    // `me` themselves require a session too.
    if (!operation.isPublic) void call.me
    const result = await operation.answer(call)
    if (result instanceof Response) return result
    const { code, msg, data } = result instanceof Answer ? result : new Answer(result)
    // `JSON.stringify` leaves out undefined fields, so `?? null` keeps `data` in the answer. The
    // replacer is the reason for not using `context.json`, which takes none.
    const text = JSON.stringify(envelope(code, msg, data ?? null), withTextCodes)
    return context.body(text, 200, { 'Content-Type': 'application/json' })
  } catch (error) {
    if (error instanceof Refusal) return refusal(context, error)
    noteFailure(name, error)
    return failure(context, 50000, '本地后端出错，详情见终端')
  }
}

const operationPath = ({ req }: Context) => req.path.replace(/^(\/customer)?\/userapi|^\/parking-api/, '')

/** Applies the fault that a test or the office page has set for this operation. */
async function misbehave(context: Context, next: Next): Promise<Response | void> {
  const fault = faultFor(context.req.method, operationPath(context))
  if (!fault) return next()
  // A delay combines with the effects below. Of those that end the request, offline comes before
  // an HTTP status, and that before a code.
  if (fault.slow) await new Promise(resolve => setTimeout(resolve, fault.slow))
  if (fault.offline) return hangUp(context)
  if (fault.http) return Response.json({ status: fault.http, error: fault.msg ?? '' }, { status: fault.http })
  if (fault.code) return context.json(envelope(fault.code, fault.msg ?? '操作失败，请稍后再试'))
  await next()
  if ((fault.blank || fault.text) && context.res.headers.get('content-type')?.includes('json')) {
    // Reading the body uses it up, so the response has to be replaced even where little changes.
    const { code, msg, data } = (await context.res.json()) as Answer
    context.res = Response.json(envelope(code, msg, fault.blank ? blanked(data) : texted(data)))
  }
}

/**
 * Cuts the connection, so that the request gets no answer. Unit tests have no connection, so there it throws what
 * `fetch` would throw.
 */
function hangUp(context: Context): Response {
  const { incoming } = (context.env ?? {}) as { incoming?: { socket: { destroy(): void } } }
  if (!incoming) throw new TypeError('fetch failed')
  incoming.socket.destroy()
  // This header tells the Node adapter not to write a response to the destroyed socket.
  return new Response(null, { headers: { 'x-hono-already-sent': 'true' } })
}

const api = new Hono()
api.use(misbehave)
for (const operation of operations) api.on(operation.method, operation.path, context => answer(context, operation))
// Has to come after the operations: Hono tries routes in the order of registration, and this one
// matches everything.
api.all('*', context => {
  const name = `${context.req.method} ${operationPath(context)}`
  noteMissing(name)
  return failure(context, 40404, `本地后端没有这个操作：${name}`)
})

const app = new Hono()
app.use(cors({ origin: '*', exposeHeaders: ['*'] }))
app.use(async (_context, next) => {
  await next()
  saveSoon()
})
app.get('/files/:path{.+}', context => sendFile(context.req.param('path'), context.req.header('range')))
app.route('/', office)
app.route('/', site)
app.route('/customer/userapi', api)
app.route('/userapi', api)
app.route('/parking-api', api)
app.onError((error, context) => {
  // Thrown again so that `handle` rejects, as `fetch` does without a connection; otherwise the
  // caller would get an answer with 50000.
  if (error instanceof TypeError && error.message === 'fetch failed') throw error
  if (error instanceof Refusal) return refusal(context, error)
  noteFailure(`${context.req.method} ${context.req.path}`, error)
  return failure(context, 50000, '本地后端出错，详情见终端')
})

export const handle = (request: Request, env?: object): Promise<Response> => Promise.resolve(app.fetch(request, env))

export { saveState } from './kit/store'
