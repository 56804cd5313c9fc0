export type Query = Record<string, string>
export type QueryInput = Record<string, string | number | boolean | undefined | null>

/** Splits an address into path and query. Adds the leading slash, which menu entries from the backend may lack. */
export function readAddress(address: string): { path: string; query: Query } {
  const [path = '', ...rest] = address.trim().split('?')
  return {
    path: path.startsWith('/') ? path : `/${path}`,
    query: Object.fromEntries(new URLSearchParams(rest.join('?'))),
  }
}

export function asQuery(input: QueryInput = {}): Query {
  const given = Object.entries(input).filter(([, value]) => value !== undefined && value !== null)
  return Object.fromEntries(given.map(([key, value]) => [key, String(value)]))
}

export function writeAddress(path: string, query: Query) {
  const text = new URLSearchParams(query).toString()
  return text ? `${path}?${text}` : path
}
