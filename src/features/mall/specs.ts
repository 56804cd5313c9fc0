import { readJson } from '@/common/json'

/** The chosen values of a line, from their JSON text; a broken one holds none. */
export function specValues(simpleSpecs: string | null | undefined): string[] {
  const values = readJson(simpleSpecs)
  return Array.isArray(values) ? values.map(String) : []
}

export const specText = (simpleSpecs: string | null | undefined) => specValues(simpleSpecs).join(' /')
