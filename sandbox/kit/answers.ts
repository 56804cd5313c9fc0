/** A reply with a `msg` or a `code` of its own. An operation that needs neither just returns its `data`. */
export class Answer<Data = unknown> {
  constructor(
    readonly data: Data,
    readonly msg = '操作成功',
    readonly code = 200,
  ) {}
}

export const ok = <Data>(data: Data, msg?: string) => new Answer(data, msg)

export class Refusal extends Error {
  constructor(
    message: string,
    readonly code?: number,
  ) {
    super(message)
  }
}

/**
 * Ends the operation with a refusal. Pass `code` only where the app reacts to exactly that code; otherwise `codeOf`
 * chooses it.
 */
export function refuse(msg: string, code?: number): never {
  throw new Refusal(msg, code)
}

const codes = [300, 500, 50003]

/**
 * The `code` of a refusal: the one that was passed to `refuse`, if any. Otherwise, a request without a token gets 401.
 * Any other request gets one of several codes, as from parks' backends, so that no page comes to rely on one.
 */
export function codeOf({ code, message }: Refusal, operation: string, isSignedIn: boolean) {
  const sum = [...operation, ...message].reduce((total, sign) => total + sign.charCodeAt(0), 0)
  return code ?? (isSignedIn ? codes[sum % codes.length] : 401)
}

/** The park's backend sends null for a list without rows. */
export const orNull = <R>(rows: R[]) => (rows.length ? rows : null)

/** True if one of the texts contains the keyword, in upper or lower case, or if there is no keyword. */
export const mentions = (keyword: string | null | undefined, ...texts: (string | null)[]) =>
  texts.some(text => (text ?? '').toLowerCase().includes((keyword ?? '').trim().toLowerCase()))

interface PageInput {
  pageNum?: unknown
  pageSize?: unknown
}

const slice = <R>(rows: R[], input: unknown) => {
  const { pageNum, pageSize } = (input ?? {}) as PageInput
  const size = Math.max(1, Number(pageSize) || 10)
  const start = (Math.max(1, Number(pageNum) || 1) - 1) * size
  return orNull(rows.slice(start, start + size))
}

/** The page of `rows` that `pageNum` and `pageSize` of the input ask for. */
export const page = <R>(rows: R[], input: unknown) => ({ data: slice(rows, input), total: rows.length })

/** Like `page`, for operations whose reply has the rows in `list` and not in `data`. */
export const listPage = <R>(rows: R[], input: unknown) => ({ list: slice(rows, input), total: rows.length })
