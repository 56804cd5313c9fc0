/** Replies keep their rows in different places; the type of the reply says where. */
export type RowOf<Reply> = Reply extends readonly (infer Row)[]
  ? Row
  : Reply extends { data: readonly (infer Row)[] }
    ? Row
    : Reply extends { list: readonly (infer Row)[] }
      ? Row
      : Reply extends { data: { list: readonly (infer Row)[] } }
        ? Row
        : unknown

export interface PageRows<Row> {
  rows: Row[]
  /** Absent when the reply gives no count. */
  total?: number
}

export function pageRows<Reply>(reply: Reply): PageRows<RowOf<Reply>> {
  type Rows = RowOf<Reply>[]
  if (Array.isArray(reply)) return { rows: reply }
  const { data, list, total } = (reply ?? {}) as { data?: unknown; list?: unknown; total?: unknown }
  if (Array.isArray(data ?? list)) {
    const count = Number(total ?? NaN)
    return { rows: (data ?? list) as Rows, total: Number.isNaN(count) ? undefined : count }
  }
  return data ? (pageRows(data) as PageRows<RowOf<Reply>>) : { rows: [] }
}
