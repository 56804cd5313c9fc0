import { Hono } from 'hono'
import { refuse } from '../kit/answers'
import { mendAll, setFault, type Fault } from '../kit/faults'
import { startAfresh } from '../kit/store'
import { takeStep } from '../kit/steps'
import { choose } from '../kit/switches'

/** What tests and the office page may ask of the backend itself. */
export const office = new Hono()

const requests: Record<string, (input: never) => unknown> = {
  step: ({ group, step, id, text }: { group: string; step: string; id?: string; text?: string }) =>
    takeStep(group, step, id, text),
  fault: (fault: Fault) => setFault(fault),
  switch: ({ name, value }: { name: string; value: string }) => choose(name, value),
  fresh: () => {
    mendAll()
    startAfresh()
  },
}

office.post('/sandbox/:request', async (context) => {
  const run = requests[context.req.param('request')] ?? refuse(300, '没有这个请求')
  const text = await context.req.text()
  return context.json({ code: 200, msg: '', data: run(JSON.parse(text || '{}') as never) ?? null })
})
