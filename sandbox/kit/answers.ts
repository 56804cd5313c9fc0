/** For an operation whose reply also needs a `msg` or a `code`; any other just returns its `data`. */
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
 * Ends the operation with a refusal. Pass `code` only where the app treats that code differently; otherwise `codeOf`
 * picks one of the codes that parks' backends use.
 */
export function refuse(msg: string, code?: number): never {
  throw new Refusal(msg, code)
}

const codes = [300, 500, 50003]

/**
 * The code of a refusal. Parks' backends use several, so no page may rely on one. The same refusal of an operation
 * always gets the same code.
 */
export function codeOf({ code, message }: Refusal, operation: string, isSignedIn: boolean) {
  const sum = [...operation, ...message].reduce((total, sign) => total + sign.charCodeAt(0), 0)
  return code ?? (isSignedIn ? codes[sum % codes.length] : 401)
}

/** The park's backend sends null for a list without rows. */
export const orNull = <R>(rows: R[]) => (rows.length ? rows : null)

/** A search in the texts of a record, whatever the case; without a keyword everything is found. */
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

/** One page of the rows, as `pageNum` and `pageSize` of the input ask. */
export const page = <R>(rows: R[], input: unknown) => ({ data: slice(rows, input), total: rows.length })

/** One page of the rows, for resources that send them under `list`. */
export const listPage = <R>(rows: R[], input: unknown) => ({ list: slice(rows, input), total: rows.length })
