/**
 * The backend's envelope. `code` 0 or 200 means success, any other number a failure. The request client shows the `msg`
 * of a failure only for 50003; for all other numbers, the page decides whether to show it.
 */
export interface ApiResponse<R = unknown> {
  code: number
  msg: string
  data: R
}

/**
 * What a call rejects with (or resolves with, see `custom.catch`) if it got no answer, an HTTP error, or an answer that
 * is no envelope.
 */
export interface RequestFailure {
  /** The HTTP status; undefined if no answer came. */
  status?: number
  body?: unknown
  /** Why no answer came, for instance `request:fail timeout`. */
  message?: string
}

export interface PageQuery {
  /** Counted from 1. */
  pageNum: number
  pageSize: number
}

export interface PageResult<Row> {
  /** The backend sends null for a list without rows. */
  data: Row[] | null
  total: number
}

/** For operations whose answer has the rows in `list`, not in `data` as in `PageResult`. */
export interface ListResult<Row> {
  list: Row[] | null
  total: number
}

export interface RequestOptions {
  /** Query parameters to add to those that the operation sends by itself. */
  params?: object
  header?: Record<string, string>
  /**
   * `catch`: a failed call rejects. If it is off, the call resolves with the failure, and rejects only for `code` 401.
   * `toast`: the request client may show a notice of the failure. Without `custom`, both are on; if only one is given,
   * the other is off.
   */
  custom?: { catch?: boolean; toast?: boolean }
  /** In milliseconds. */
  timeout?: number
  /** For what the app requests by itself: a failure neither shows a notice nor ends the login. */
  isBackground?: boolean
  /** For pictures: the call then resolves with a data URL. */
  responseType?: 'arraybuffer'
}

/**
 * What an operation is called with: its argument, then options. The argument can be left out if `Q` is `void` or has
 * only optional fields.
 */
type CallArguments<Q> = [Q] extends [void]
  ? [argument?: undefined, options?: RequestOptions]
  : Partial<Q> extends Q
    ? [argument?: Q, options?: RequestOptions]
    : [argument: Q, options?: RequestOptions]

export type Operation<Q, R> = (...call: CallArguments<Q>) => Promise<ApiResponse<R>>

/**
 * Method and path, which every operation in `src/api` carries as properties. The local backend takes from them which
 * requests it answers.
 */
export interface Address<Method = 'GET' | 'POST'> {
  method: Method
  path: string | ((argument: never) => string)
}
