type Rows<Row> = readonly Row[] | null

/** The type of the rows in a reply. The reply is an array of rows, or has them in `data`, `list` or `data.list`. */
export type RowOf<Reply> = Reply extends null | undefined
  ? never
  : Reply extends readonly (infer Row)[]
    ? Row
    : Reply extends { data: Rows<infer Row> }
      ? Row
      : Reply extends { list: Rows<infer Row> }
        ? Row
        : Reply extends { data: { list: Rows<infer Row> } | null }
          ? Row
          : unknown

interface PageRows<Row> {
  rows: Row[]
  /** The number of all rows; absent if the reply does not give it. */
  total?: number
}

export function countOf(total: unknown) {
  const count = Number(total ?? NaN)
  return Number.isNaN(count) ? undefined : count
}

export function pageRows<Reply>(reply: Reply): PageRows<RowOf<Reply>> {
  if (Array.isArray(reply)) return { rows: reply }
  const { data, list, total } = (reply ?? {}) as { data?: unknown; list?: unknown; total?: unknown }
  if (data && !Array.isArray(data)) return pageRows(data) as PageRows<RowOf<Reply>>
  const rows = data ?? list
  return { rows: Array.isArray(rows) ? rows : [], total: countOf(total) }
}

/**
 * Gives a row that has loaded again the `ownFields` of the old one. If the two are equal then, returns the old object:
 * a new one could make a page untick the row.
 */
export function renewedRow<Row>(row: Row, former: Row | undefined, ownFields: (keyof Row)[] = []): Row {
  if (!former) return row
  const own = ownFields.filter(field => former[field] !== undefined).map(field => [field, former[field]])
  const fresh = { ...row, ...Object.fromEntries(own) }
  return JSON.stringify(fresh) === JSON.stringify(former) ? former : fresh
}
