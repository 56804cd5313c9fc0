import type { AreaInfo } from '@/api/types'
import type { Address, ApiResponse } from '@/util/request'
import { refuse, type Answer } from './answers'
import { areas, certifiedIn, signedIn, type Membership, type Person } from './session'

/**
 * The type of a `text` function that accepts only the field names in `Field`. It is declared as a method: otherwise
 * TypeScript would not let a `CallOf` be passed to a function that takes a `Call`.
 */
type TextOf<Field> = { text(field: Field): string }['text']

/**
 * One request to an operation. Its headers tell who calls, and from which area; the input is never trusted for that.
 */
export class Call<Input = unknown> {
  constructor(
    /** The fields of the query, the body and the path in one object. If the body is a list, only that list. */
    readonly input: Input,
    readonly headers: Headers,
    readonly host: string,
  ) {}

  /** The signed-in person; refuses with 401 when there is none. */
  get me(): Person {
    return signedIn(this.headers.get('token'))
  }

  /**
   * The caller's area, or the first one for a phone that does not know its area yet. Refuses a request that names an
   * area without its tenant.
   */
  get area(): AreaInfo {
    if (this.headers.get('areaid') && !this.headers.get('tenantid')) refuse('请求缺少园区的 tenantid')
    return areas.find(this.headers.get('areaid')) ?? areas.rows[0]
  }

  /** The field `id` or `modelId` of the input. */
  get id(): string {
    return this.text('id') || this.text('modelId')
  }

  /** A field of the input as text, empty when missing. */
  readonly text: TextOf<string> = field => String((this.input as Record<string, unknown> | undefined)?.[field] ?? '')

  /**
   * The caller's membership in the enterprise that the input names, or their first membership if it names none. Only
   * memberships in the caller's `area` count. Without one, the caller is refused.
   */
  readonly member = (enterpriseId = this.text('enterpriseId')): Membership => {
    const places = certifiedIn(this.me, this.area)
    return (
      places.find(place => !enterpriseId || place.enterpriseId === enterpriseId) ?? refuse('您还没有通过该企业的认证')
    )
  }
}

type ApiOperation = ((...call: never) => Promise<unknown>) & Address

type AsText<Value> = Value extends number | boolean ? string : Value
/** The type of an operation's input. A GET sends its fields in the address, so numbers and booleans arrive as text. */
type InputOf<O extends ApiOperation, Sent = NonNullable<Parameters<O>[0]>> = O['method'] extends 'GET'
  ? { [Field in keyof Sent]: AsText<Sent[Field]> }
  : Sent

/** The argument of a handler, for handlers that are written outside `resource(…)`: `CallOf<typeof api.save>`. */
export type CallOf<O extends ApiOperation> = Omit<Call<InputOf<O>>, 'text'> & {
  text: TextOf<keyof InputOf<O> & string>
}

/**
 * What a handler may return as `data`: the type that `src/api` declares for it. If that is `unknown`, declare a type
 * there before the handler returns anything.
 */
type Data<R> = unknown extends R ? void | null : null extends R ? R | undefined : R
type ResultOf<O extends ApiOperation> =
  Awaited<ReturnType<O>> extends ApiResponse<infer R> ? Data<R> | Answer<Data<R>> : Response

type Handlers<Module> = {
  [Name in keyof Module as Module[Name] extends ApiOperation ? Name : never]?: Module[Name] extends ApiOperation
    ? (call: CallOf<Module[Name]>) => ResultOf<Module[Name]> | Promise<ResultOf<Module[Name]>>
    : never
}

export interface SandboxOperation {
  method: string
  path: string
  answer: (call: Call) => unknown
  isPublic: boolean
}

export const operations: SandboxOperation[] = []

/**
 * Registers one operation. `resource` does so for those of `src/api`; call this directly for any other, such as an
 * upload or a page for people without the app.
 */
export function plainOperation(
  method: Address['method'],
  path: string,
  answer: SandboxOperation['answer'],
  { isPublic = false } = {},
) {
  if (operations.some(known => known.method === method && known.path === path)) {
    throw new Error(`Two resources answer ${method} ${path}`)
  }
  operations.push({ method, path, answer, isPublic: isPublic || path.includes('/common/') })
}

/**
 * `routeOf` passes this object to a path that is a function. Reading a field gives its name with a colon in front, so
 * that `/info/${id}` becomes the route "/info/:id".
 */
const placeholders = new Proxy({}, { get: (_, field) => `:${String(field)}` }) as never

export const routeOf = (path: Address['path']) =>
  (typeof path === 'string' ? path : decodeURIComponent(path(placeholders))).replace(/^\/?/, '/').split('?')[0]

/**
 * Registers handlers for operations of a module of `src/api`; each handler has the name of its operation. Callers must
 * be signed in, unless `isPublic` is set or the path contains "/common/".
 */
export function resource<Module extends object>(
  module: Module,
  handlers: NoInfer<Handlers<Module>>,
  options?: { isPublic: boolean },
) {
  for (const [name, answer] of Object.entries(handlers)) {
    const { method, path } = (module as Record<string, Partial<Address> | undefined>)[name] ?? {}
    if (!method || !path) throw new Error(`The module of src/api has no operation "${name}"`)
    plainOperation(method, routeOf(path), answer as SandboxOperation['answer'], options)
  }
}
