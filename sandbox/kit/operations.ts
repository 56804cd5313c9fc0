import type { AreaInfo } from '@/api/types'
import { areas, certifiedIn, signedIn, type Membership, type Person } from './session'
import { refuse } from './answers'

/** One request to an operation. Who asks, and for which area, comes from the session and nowhere else. */
export class Call<Input = unknown> {
  constructor(
    /** Query, body and path parameters together; a bare list as it is. */
    readonly input: Input,
    readonly headers: Headers,
    readonly host: string,
  ) {}

  /** The signed-in person; refuses with 401 when there is none. */
  get me(): Person {
    return signedIn(this.headers.get('token'))
  }

  get area(): AreaInfo {
    return areas.find(this.headers.get('areaid')) ?? areas.rows[0]
  }

  /** The field `id` of the input. */
  get id(): string {
    return this.text('id')
  }

  /** Any field of the input as text, empty when missing. */
  readonly text = (field: string) => String((this.input as Record<string, unknown> | undefined)?.[field] ?? '')

  /** The caller's place in the enterprise that the input names, or in the only one; refuses strangers. */
  readonly member = (enterpriseId = this.text('enterpriseId')): Membership => {
    const places = certifiedIn(this.me, this.area)
    return (
      places.find(place => !enterpriseId || place.enterpriseId === enterpriseId) ??
      refuse(50003, '您还没有通过该企业的认证')
    )
  }
}

/** The call of an operation that `src/api` describes: `CallOf<typeof api.save>`. */
export type CallOf<O extends (...call: never) => unknown> = Call<NonNullable<Parameters<O>[0]>>

/** Written as a method, so that each operation may say what input it expects. */
type Handler = { answer(call: Call): unknown }['answer']

export interface SandboxOperation {
  method: string
  path: string
  answer: Handler
  isPublic: boolean
}

export const operations: SandboxOperation[] = []

/**
 * Registers the operations of a resource: `'POST save'` below '/visitor' is POST /visitor/save.
 * Each answers its `data`. Without a session the caller gets 401, unless the path says "common".
 */
export function resource(base: string, handlers: Record<string, Handler>, { isPublic = false } = {}) {
  for (const [name, answer] of Object.entries(handlers)) {
    const [method, rest] = name.split(' ')
    const path = `${base}/${rest}`
    operations.push({ method, path, answer, isPublic: isPublic || path.includes('/common/') })
  }
}
