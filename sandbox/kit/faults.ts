export interface Fault {
  /** "POST /visitor/save", "/visitor/save" or "*" for all. */
  operation: string
  /** Milliseconds that the answer takes longer. */
  slow?: number
  /** Envelope code of a refusal, with `msg`. */
  code?: number
  msg?: string
  /** Status of a failed answer. */
  http?: number
  /** No answer at all. */
  offline?: boolean
  /** The operation does its work, but its answer holds records with nothing but their `id` (see `blanked`). */
  blank?: boolean
  /** The operation does its work, but sends numbers as text and days with a midnight (see `texted`). */
  text?: boolean
  /** Operations that "*" spares. */
  except?: string[]
  /** Wears off after so many calls. */
  times?: number
}

let faults: Fault[] = []

export const currentFaults = () => faults

/** Replaces the fault of this operation. A `fault` with nothing but `operation` ends it. */
export function setFault(fault: Fault) {
  faults = faults.filter(one => one.operation !== fault.operation)
  if (fault.slow || fault.code || fault.http || fault.offline || fault.blank || fault.text) faults.push({ ...fault })
}

export const mendAll = () => {
  faults = []
}

export function faultFor(method: string, path: string): Fault | undefined {
  const isThis = (operation: string) => [path, `${method} ${path}`].includes(operation)
  const fault =
    faults.find(({ operation }) => isThis(operation)) ??
    faults.find(({ operation, except }) => operation === '*' && !except?.some(isThis))
  if (fault?.times !== undefined && --fault.times <= 0) faults = faults.filter(one => one !== fault)
  return fault
}

/** Numbers as text, and days with a midnight: many a park's backend sends them so. */
export function texted(data: unknown, name = ''): unknown {
  // `linkType` stays a number: the pages of services take the text "0" for a web link, and only the number 0 for a
  // text.
  if (typeof data === 'number') return name === 'linkType' ? data : String(data)
  if (typeof data === 'string') return data.replace(/^\d{4}-\d\d-\d\d$/, '$& 00:00:00')
  // Texts in a list stay as they are: backends send lists of days without a midnight.
  if (Array.isArray(data)) return data.map(one => (typeof one === 'string' ? one : texted(one, name)))
  if (!data || typeof data !== 'object') return data
  return Object.fromEntries(Object.entries(data).map(([field, value]) => [field, texted(value, field)]))
}

/** Records with nothing but their ids. What only wraps records, such as a page with its total, stays around them. */
export function blanked(data: unknown): unknown {
  if (Array.isArray(data)) return data.map(blanked)
  if (!data || typeof data !== 'object') return data
  const isRecord = 'id' in data
  const isPage = !isRecord && ('data' in data || 'list' in data)
  const blankField = (name: string, value: unknown) => {
    if (name === 'id' || (isPage && name === 'total')) return value
    return !isRecord && typeof value === 'object' ? blanked(value) : null
  }
  return Object.fromEntries(Object.entries(data).map(([name, value]) => [name, blankField(name, value)]))
}
