import { readJson } from '@/common/json'

/** The chosen options of goods ("红", "XL") from their JSON text; none if the text is missing or broken. */
export function specValues(simpleSpecs: string | null | undefined): string[] {
  const values = readJson(simpleSpecs)
  return Array.isArray(values) ? values.map(String) : []
}

export const specText = (simpleSpecs: string | null | undefined) => specValues(simpleSpecs).join(' /')
