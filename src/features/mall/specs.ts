/** The chosen values of a line, from their JSON text; a broken one holds none. */
export function specValues(simpleSpecs: string | null | undefined): string[] {
  try {
    const values: unknown = JSON.parse(simpleSpecs || '[]')
    return Array.isArray(values) ? values.map(String) : []
  } catch {
    return []
  }
}

export const specText = (simpleSpecs: string | null | undefined) => specValues(simpleSpecs).join(' /')
