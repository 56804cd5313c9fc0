/*
 * Looks up each POST to `/sandbox/<name>` in the `requests` table, passes the parsed JSON body to
 * the function found there, and wraps its result in the `code`, `msg` and `data` envelope. A
 * `Refusal` thrown on the way becomes a 400 answer. Two GET routes serve the sample accounts and
 * the office page.
 */
import { Hono } from 'hono'
import { Refusal, refuse } from '../kit/answers'
import { mendAll, setFault, type Fault } from '../kit/faults'
import { failures, missingOperations } from '../kit/journal'
import { operations } from '../kit/operations'
import { charges, endPayment, type PayOutcome } from '../kit/payments'
import { startAfresh } from '../kit/store'
import { takeStep } from '../kit/steps'
import { choose } from '../kit/switches'
import { people, commonPassword } from '../people'
import { officePage } from './page'

/**
 * Serves the office page, on which a tester acts for the park's staff, and answers requests that control the local
 * backend itself. These come from the office page, from tests, and from the app when it simulates a payment.
 */
export const office = new Hono()

const requests: Record<string, (input: never) => unknown> = {
  step: ({ group, step, id, text }: { group: string; step: string; id?: string; text?: string }) =>
    takeStep(group, step, id, text),
  fault: (fault: Fault) => {
    // For method `GET` and path `/a`, this accepts `*`, `/a` and `GET /a`.
    const isKnown = operations.some(({ method, path }) => ['*', path, `${method} ${path}`].includes(fault.operation))
    if (!isKnown) refuse(`没有这个操作：${fault.operation}`)
    setFault(fault)
  },
  switch: ({ name, value }: { name: string; value: string }) => choose(name, value),
  pay: ({ orderInfo, outcome }: { orderInfo: { id: string } | string; outcome: PayOutcome }) =>
    endPayment(orderInfo, outcome),
  charges,
  fresh: () => {
    mendAll()
    missingOperations.clear()
    // Truncates the array in place, because modules that import `failures` hold this same array.
    failures.length = 0
    startAfresh()
  },
}

office.post('/sandbox/:request', async (context, next) => {
  const name = context.req.param('request')
  // With `in`, inherited names such as `toString` would count as requests.
  if (!Object.hasOwn(requests, name)) return next()
  try {
    // An empty body becomes `{}`, so that functions which destructure their input also work
    // without one.
    const input = JSON.parse((await context.req.text()) || '{}') as never
    // JSON drops undefined fields, so null keeps `data` in the answer.
    return context.json({ code: 200, msg: '', data: requests[name](input) ?? null })
  } catch (error) {
    if (!(error instanceof Refusal)) throw error
    return context.json({ code: error.code ?? 300, msg: error.message, data: null }, 400)
  }
})

office.get('/sandbox/accounts', context =>
  context.json(
    Object.values(people).map(({ name, phone, about, password }) => ({
      name,
      phone,
      about,
      password: password ?? commonPassword,
    })),
  ),
)

office.get('/office', context => context.html(officePage()))
