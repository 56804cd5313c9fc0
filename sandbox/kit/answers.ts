/** What an operation answers when its `msg` matters too; else it just returns its `data`. */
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
    readonly code: number,
    message: string,
  ) {
    super(message)
  }
}

/** Code 50003: the app shows `msg` by itself; 300: the page does. */
export function refuse(code: number, msg: string): never {
  throw new Refusal(code, msg)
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

/** The same for the resources that keep their rows under `list`. */
export const listPage = <R>(rows: R[], input: unknown) => ({ list: slice(rows, input), total: rows.length })
