/** The backend's envelope. Code 200 or 0 is success; 300 and 50003 are refusals whose `msg` is meant for the user. */
export interface ApiResponse<R = unknown> {
  code: number
  msg: string
  data: R
}

/** What a call rejects with (or resolves with, see `custom.catch`) when no envelope came back. */
export interface RequestFailure {
  /** HTTP status and body, when the server answered at all. */
  status?: number
  body?: unknown
  /** The transport's own words, when it did not. */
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

/** Some resources keep their rows under `list`. */
export interface ListResult<Row> {
  list: Row[] | null
  total: number
}

export interface RequestOptions {
  /** Further query parameters. */
  params?: object
  header?: Record<string, string>
  /**
   * `catch`: a failed call rejects, else it resolves with the failure. `toast`: the client may tell the user.
   * Both are on when nothing is given; in a given record a missing flag is off.
   */
  custom?: { catch?: boolean; toast?: boolean }
  /** Milliseconds. */
  timeout?: number
  /** For what the app asks by itself. Whatever comes back, the client tells the user nothing and ends no login. */
  isBackground?: boolean
  /** The body as a picture, answered as a data URL. */
  responseType?: 'arraybuffer'
}

/** What a call takes: nothing for `void`, and an argument that may be left out only when all its fields may. */
type CallArguments<Q> = [Q] extends [void]
  ? [argument?: undefined, options?: RequestOptions]
  : Partial<Q> extends Q
    ? [argument?: Q, options?: RequestOptions]
    : [argument: Q, options?: RequestOptions]

export type Operation<Q, R> = (...call: CallArguments<Q>) => Promise<ApiResponse<R>>

/** Where an operation goes; the local backend answers it there. */
export interface Address<Method = 'GET' | 'POST'> {
  method: Method
  path: string | ((argument: never) => string)
}
